namespace Game.Tests;

/// <summary>
/// A world in which a guest has been home once and has all packages. It is played once for each date, and a test begins
/// with a copy.
/// </summary>
static class KnownWorld
{
    /// <summary>The platform's key of the guest.</summary>
    public const string Guest = "known-guest";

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
            .ToDictionary(file => Path.GetRelativePath(game.World, file), File.ReadAllBytes);
    }
}
