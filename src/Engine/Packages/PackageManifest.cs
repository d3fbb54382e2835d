using System.Text;

namespace Engine;

/// <summary>
/// The list of all packages of one version. As text it has one line a package: its name, its hash, and the names of
/// the packages that it needs.
/// </summary>
public sealed class PackageManifest
{
    static readonly string[] Variants = [".sd", ".hd"];

    readonly Dictionary<string, PackageEntry> _byName = [];

    public PackageManifest(IEnumerable<PackageEntry> packages)
    {
        Packages = packages.ToList();
        foreach (var package in Packages)
        {
            if (!PackagePath.IsName(package.Name) || !PackageHash.IsHash(package.Hash))
                throw new InvalidDataException($"The manifest has a bad entry \"{package.Name}\".");
            if (!_byName.TryAdd(package.Name, package))
                throw new InvalidDataException($"The manifest lists \"{package.Name}\" twice.");
        }
        foreach (var package in Packages)
        foreach (var dependency in package.Dependencies.Where(d => !_byName.ContainsKey(d)))
            throw new InvalidDataException($"\"{package.Name}\" needs \"{dependency}\", which the manifest lacks.");
        NamesWithVariant = [.. Packages.Select(p => p.Name).Where(name => Variants.Any(name.EndsWith))];
    }

    public IReadOnlyList<PackageEntry> Packages { get; }

    /// <summary>The names that end in a variant, in the manifest's order.</summary>
    public IReadOnlyList<string> NamesWithVariant { get; }

    /// <summary>The package's hash, or none when the manifest does not list it.</summary>
    public string? HashOf(string name) => _byName.GetValueOrDefault(name)?.Hash;

    /// <summary>All packages that this one needs, directly or through others, each once and never itself.</summary>
    public IReadOnlyList<string> DependenciesOf(string name)
    {
        var found = new List<string>();
        var open = new Queue<string>([name]);
        while (open.TryDequeue(out var next))
            foreach (var dependency in _byName.GetValueOrDefault(next)?.Dependencies ?? [])
            {
                if (dependency == name || found.Contains(dependency))
                    continue;
                found.Add(dependency);
                open.Enqueue(dependency);
            }
        return found;
    }

    public static PackageManifest Parse(string text) =>
        new(text.Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(ParseLine));

    public override string ToString()
    {
        var text = new StringBuilder();
        foreach (var package in Packages)
            text.AppendJoin(' ', [package.Name, package.Hash, .. package.Dependencies]).Append('\n');
        return text.ToString();
    }

    static PackageEntry ParseLine(string line)
    {
        var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        if (words.Length < 2)
            throw new InvalidDataException("A line of the manifest lacks the hash.");
        return new PackageEntry(words[0], words[1], words[2..]);
    }
}
