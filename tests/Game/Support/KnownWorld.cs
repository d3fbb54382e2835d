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

    /// <summary>
    /// A copy of the built packages, named by their hashes as on a device. It is this process's own, so that no test can
    /// damage what was built.
    /// </summary>
    static readonly string Packages = CopyPackages();

    static readonly Dictionary<DateTime, Dictionary<string, byte[]>> FilesByDate = [];

    static KnownWorld() =>
        AppDomain.CurrentDomain.ProcessExit += static (_, _) => Directory.Delete(Packages, recursive: true);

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
        foreach (var package in Directory.EnumerateFiles(Packages))
            File.CreateSymbolicLink(Path.Combine(device, Path.GetFileName(package)), package);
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

    static string CopyPackages()
    {
        var root = Folders.Above("build/content/packages");
        var folder = Path.Combine(root, new PackageFolder(root).Version, PackageFolder.Platform);
        var manifest = PackageManifest.Parse(File.ReadAllText(Path.Combine(folder, PackageFolder.Platform)));
        var copies = Directory.CreateTempSubdirectory("munyora-packages-").FullName;
        foreach (var package in manifest.Packages)
            File.Copy(Path.Combine(folder, package.Name), Path.Combine(copies, package.Hash), overwrite: true);
        return copies;
    }
}
