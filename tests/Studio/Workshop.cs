using Studio.Building;

namespace Studio.Tests;

/// <summary>A small content folder of its own, built by the real makers.</summary>
sealed class Workshop : IDisposable
{
    /// <summary>The folder that holds content/.</summary>
    public string Root { get; } = Directory.CreateTempSubdirectory("studio").FullName;

    public string Built => Path.Combine(Root, "built");

    public Builder Builder { get; private set; } = null!;

    public Workshop Write(string path, string text)
    {
        var file = Path.Combine(Root, "content", path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
        return this;
    }

    /// <summary>Builds, and returns the mistakes as the player of the command sees them.</summary>
    public string[] Build(string font = "usual")
    {
        Builder = new Builder(Path.Combine(Root, "content"), Built, Makers.All) { Font = font };
        return [.. Builder.Build().Concat(Builder.Flaws).Select(mistake => mistake.ToString())];
    }

    public byte[] Read(string path) => File.ReadAllBytes(Path.Combine(Built, path));

    public void Dispose() => Directory.Delete(Root, recursive: true);
}
