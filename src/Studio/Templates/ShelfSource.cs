using Engine;
using Studio.Building;

namespace Studio.Templates;

/// <summary>Shows the engine what has been made so far as if it were already the built-in resources.</summary>
sealed class ShelfSource(Bench bench, IEnumerable<string> made) : IAssetSource
{
    const string Resources = "resources/";

    readonly HashSet<string> _files = [.. made.Select(path => path[Resources.Length..])];

    public IReadOnlyCollection<string> Files => _files;

    public byte[]? Read(string file) => _files.Contains(file) ? bench.Read(Resources + file) : null;
}
