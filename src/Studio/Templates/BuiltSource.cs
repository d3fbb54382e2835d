using Engine;
using Studio.Building;

namespace Studio.Templates;

/// <summary>An asset source over a folder of what has been built so far.</summary>
sealed class BuiltSource(JobContext context, string folder, IEnumerable<string> made) : IAssetSource
{
    readonly HashSet<string> _files =
    [
        .. made.Where(path => path.StartsWith(folder)).Select(path => path[folder.Length..]),
    ];

    public IReadOnlyCollection<string> Files => _files;

    public byte[]? Read(string file) => _files.Contains(file) ? context.Read(folder + file) : null;
}
