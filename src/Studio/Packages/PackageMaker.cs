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

    public IEnumerable<Job> Plan(FileStore store)
    {
        var parts = store.Made(Parts).ToList();
        var folder = $"packages/{VersionOf(parts, store)}/Android/";
        return parts
            .GroupBy(path => path.Split('/')[1])
            .Select(package => new Job(folder + package.Key, context => Pack(context, package, folder + package.Key)));
    }

    static void Pack(JobContext context, IGrouping<string, string> package, string path)
    {
        var start = Parts.Length + package.Key.Length + 1;
        var entries = package.Select(part => KeyValuePair.Create(part[start..], context.Read(part)));
        context.Write(path, PackageWriter.Write(entries));
    }

    static string VersionOf(IEnumerable<string> parts, FileStore store)
    {
        var list = string.Join('\n', parts.Select(path => $"{path} {store.HashOf(path)}"));
        return PackageHash.Of(System.Text.Encoding.UTF8.GetBytes(list))[..8];
    }
}
