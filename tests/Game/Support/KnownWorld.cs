namespace Game.Tests;

/// <summary>
/// A world in which a guest has been home once and has all packages. It is played once for each date, and a test begins
/// with a copy.
/// </summary>
static class KnownWorld
{
    /// <summary>The platform's key of the guest.</summary>
    public const string Guest = "known-guest";

    const string PackagesOfDevice = "cache/first/ab";

    /// <summary>All packages, which nothing writes into: a copy holds links to them.</summary>
    static readonly string Packages = Directory.CreateTempSubdirectory("munyora-packages-").FullName;

    static readonly Dictionary<DateTime, Dictionary<string, byte[]>> FilesByDate = [];

    static KnownWorld() =>
        AppDomain.CurrentDomain.ProcessExit += static (_, _) => Directory.Delete(Packages, recursive: true);

    public static void CopyTo(string folder, DateTime date)
    {
        if (!FilesByDate.TryGetValue(date, out var files))
            FilesByDate[date] = files = Play(date);
        foreach (var (file, bytes) in files)
            File.WriteAllBytes(PlaceFor(file), bytes);
        foreach (var package in Directory.EnumerateFiles(Packages))
            File.CreateSymbolicLink(PlaceFor(Path.Combine(PackagesOfDevice, Path.GetFileName(package))), package);

        string PlaceFor(string file)
        {
            var place = Path.Combine(folder, file);
            Directory.CreateDirectory(Path.GetDirectoryName(place)!);
            return place;
        }
    }

    static Dictionary<string, byte[]> Play(DateTime date)
    {
        using var game = TestGame.StartKnownWorld(date);
        game.GoHome();
        game.Close();
        game.StopServer();
        // By the time of a copy, the port may belong to a test in another process.
        File.Delete(Path.Combine(game.World, "server.port"));
        foreach (var package in Directory.EnumerateFiles(Path.Combine(game.World, PackagesOfDevice)))
            File.Move(package, Path.Combine(Packages, Path.GetFileName(package)), overwrite: true);
        return Directory
            .EnumerateFiles(game.World, "*", SearchOption.AllDirectories)
            .ToDictionary(file => Path.GetRelativePath(game.World, file), File.ReadAllBytes);
    }
}
