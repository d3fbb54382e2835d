using Server.Files;

namespace Game.Tests;

/// <summary>
/// A world in which a guest has been home once and has all packages. It is played once for each date, and a test begins
/// with a copy.
/// </summary>
static class KnownWorld
{
    /// <summary>The platform's key of the guest.</summary>
    public const string Guest = "known-guest";

    /// <summary>The built packages by their hashes, after which a device names its own.</summary>
    static readonly Dictionary<string, string> Packages = FindPackages();

    static readonly Dictionary<DateTime, Dictionary<string, byte[]>> FilesByDate = [];

    public static void CopyTo(string folder, DateTime date)
    {
        if (!FilesByDate.TryGetValue(date, out var files))
            FilesByDate[date] = files = Play(date);
        foreach (var (file, bytes) in files)
        {
            var copy = Path.Combine(folder, file);
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.WriteAllBytes(copy, bytes);
        }
        GivePackages(folder);
    }

    /// <summary>Saves the guest the download. Links will do, since a game replaces or deletes a package, but never writes into one.</summary>
    public static void GivePackages(string folder)
    {
        var device = Directory.CreateDirectory(Path.Combine(folder, "cache/first/ab")).FullName;
        foreach (var (hash, file) in Packages)
            File.CreateSymbolicLink(Path.Combine(device, hash), file);
    }

    static Dictionary<string, byte[]> Play(DateTime date)
    {
        using var game = TestGame.StartKnownWorld(date);
        game.GoHome();
        game.Close();
        game.StopServer();
        // By the time of a copy, the port may belong to a test in another process.
        File.Delete(Path.Combine(game.World, "server.port"));
        return Directory
            .EnumerateFiles(game.World, "*", SearchOption.AllDirectories)
            .Where(static file => File.ResolveLinkTarget(file, returnFinalTarget: false) is null)
            .ToDictionary(file => Path.GetRelativePath(game.World, file), File.ReadAllBytes);
    }

    static Dictionary<string, string> FindPackages()
    {
        var root = Folders.Above("build/content/packages");
        var folder = Path.Combine(root, new PackageFolder(root).Version, PackageFolder.Platform);
        var manifest = PackageManifest.Parse(File.ReadAllText(Path.Combine(folder, PackageFolder.Platform)));
        return manifest
            .Packages.DistinctBy(static package => package.Hash)
            .ToDictionary(static package => package.Hash, package => Path.Combine(folder, package.Name));
    }
}
