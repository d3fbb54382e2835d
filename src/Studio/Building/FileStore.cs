using System.Collections.Concurrent;
using Engine;

namespace Studio.Building;

/// <summary>
/// The inputs and outputs of a build: the files of "content/", and what has been made of them so far. Made things lie
/// under "resources/", where the game finds them by path, under "parts/NAME/", which becomes the package of that name,
/// or under "pictures/", which the game server sends by address.
/// </summary>
public sealed class FileStore
{
    const string Content = "content/";

    /// <summary>The server's own tables, which it reads from where they lie.</summary>
    const string Master = "master/";

    /// <summary>The only one of the server's tables that something is made of: the skills' pictures show its figures.</summary>
    public const string SkillTable = Content + Master + "skills.json";

    const string Served = "served/";
    const string Packages = "packages/";
    const string Parts = "parts/";

    readonly string _content;
    readonly string _made;
    readonly SortedDictionary<string, string> _sources = new(StringComparer.Ordinal);
    readonly ConcurrentDictionary<string, string> _madeHashes = new();

    public FileStore(string content, string made)
    {
        _content = content;
        _made = made;
        foreach (var file in Directory.EnumerateFiles(content, "*", SearchOption.AllDirectories))
        {
            var path = Path.GetRelativePath(content, file).Replace('\\', '/');
            var isServers = path.StartsWith(Master) && Content + path != SkillTable;
            if (!isServers && !path.Split('/').Any(step => step.StartsWith('.')))
                _sources.Add(Content + path, PackageHash.Of(File.ReadAllBytes(file)));
        }
    }

    /// <summary>The files of content/ of which something can be made, with their hashes.</summary>
    public IReadOnlyDictionary<string, string> Sources => _sources;

    /// <summary>The paths of the files of content/ with this ending.</summary>
    public IEnumerable<string> SourcesOf(string ending) => _sources.Keys.Where(path => path.EndsWith(ending));

    /// <summary>The paths, in order, of all that has been made under this one.</summary>
    public IEnumerable<string> Made(string folder) =>
        _madeHashes.Keys.Where(path => path.StartsWith(folder)).Order(StringComparer.Ordinal);

    /// <summary>
    /// Where the thing made of a source file belongs, without an ending: "content/packages/P/a.x" goes into the package
    /// P, "content/served/a/b.x" is the server's "a/b", and "content/KIND/a/b.x" is built in under the path "a/b".
    /// </summary>
    public static string PlaceOf(string source)
    {
        var stem = source[Content.Length..^Path.GetExtension(source).Length];
        if (stem.StartsWith(Packages))
            return Parts + stem[Packages.Length..];
        return (stem.StartsWith(Served) ? "pictures" : "resources") + stem[stem.IndexOf('/')..];
    }

    /// <summary>The hash of a source file or made thing, or none when there is no such thing.</summary>
    public string? HashOf(string path) => _sources.GetValueOrDefault(path) ?? _madeHashes.GetValueOrDefault(path);

    public byte[] Read(string path) =>
        File.ReadAllBytes(
            path.StartsWith(Content) ? Path.Combine(_content, path[Content.Length..]) : Path.Combine(_made, path)
        );

    /// <summary>Stores a built file; false when its path is taken.</summary>
    public bool Put(string path, byte[] bytes)
    {
        if (!_madeHashes.TryAdd(path, PackageHash.Of(bytes)))
            return false;
        var file = Path.Combine(_made, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(file, bytes);
        return true;
    }
}
