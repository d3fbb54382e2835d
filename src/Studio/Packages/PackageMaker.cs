using Engine;
using Studio.Building;

namespace Studio.Packages;

/// <summary>
/// Packs what lies under "parts/NAME/" into the package NAME. The version that all packages share comes from what is in
/// them, so players download again exactly when something has changed.
/// </summary>
public sealed class PackageMaker : IMaker
{
    const string Parts = "parts/";

    public IEnumerable<Job> Plan(Shelf shelf)
    {
        var parts = shelf.Made(Parts).ToList();
        var folder = $"packages/{VersionOf(parts, shelf)}/Android/";
        return parts
            .GroupBy(path => path.Split('/')[1])
            .Select(package => new Job(folder + package.Key, bench => Pack(bench, package, folder + package.Key)));
    }

    static void Pack(Bench bench, IGrouping<string, string> package, string path)
    {
        var start = Parts.Length + package.Key.Length + 1;
        var entries = package.Select(part => KeyValuePair.Create(part[start..], bench.Read(part)));
        bench.Write(path, PackageWriter.Write(entries));
    }

    static string VersionOf(IEnumerable<string> parts, Shelf shelf)
    {
        var list = string.Join('\n', parts.Select(path => $"{path} {shelf.HashOf(path)}"));
        return PackageHash.Of(System.Text.Encoding.UTF8.GetBytes(list))[..8];
    }
}
