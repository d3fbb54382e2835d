namespace Engine;

/// <summary>The files below one folder.</summary>
public sealed class FolderSource(string folder) : IAssetSource
{
    readonly HashSet<string> _files = Directory.Exists(folder)
        ?
        [
            .. Directory
                .EnumerateFiles(folder, "*", SearchOption.AllDirectories)
                .Select(f => Path.GetRelativePath(folder, f).Replace('\\', '/')),
        ]
        : [];

    public IReadOnlyCollection<string> Files => _files;

    public byte[]? Read(string file) => _files.Contains(file) ? File.ReadAllBytes(Path.Combine(folder, file)) : null;
}
