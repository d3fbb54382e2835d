using Engine;
using Studio.Building;

namespace Studio.Packages;

/// <summary>
/// Lists all packages in the manifest beside them. Which packages need others is written in "content/packages/needs",
/// one package a line followed by those it needs.
/// </summary>
public sealed class ManifestMaker : IMaker
{
    const string Needs = "content/packages/needs";

    public IEnumerable<Job> Plan(FileStore store)
    {
        var packages = store.Made("packages/").ToList();
        if (packages.Count == 0)
            return [];
        var folder = packages[0][..(packages[0].LastIndexOf('/') + 1)];
        return [new Job(folder + "Android", context => List(context, packages, folder))];
    }

    static void List(JobContext context, List<string> packages, string folder)
    {
        var needs = ReadNeeds(context, packages.Select(path => path[folder.Length..]).ToHashSet());
        var entries = packages.Select(path =>
        {
            var name = path[folder.Length..];
            return new PackageEntry(name, context.HashOf(path)!, needs.GetValueOrDefault(name, []));
        });
        context.Write(folder + "Android", new PackageManifest(entries).ToString());
    }

    static Dictionary<string, List<string>> ReadNeeds(JobContext context, HashSet<string> packages)
    {
        var needs = new Dictionary<string, List<string>>();
        if (context.HashOf(Needs) is null)
            return needs;
        context.ForEachLine(Needs, line =>
        {
            var needed = needs[Package(line)] = [];
            while (line.HasMore)
                needed.Add(Package(line));
            line.End();
        });
        return needs;

        string Package(Line line)
        {
            var name = line.Word("the package");
            return packages.Contains(name) ? name : throw line.Wrong($"there is no package \"{name}\"");
        }
    }
}
