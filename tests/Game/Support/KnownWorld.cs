namespace Game.Tests;

/// <summary>A world in which a guest has been home once. It is played once, and each test begins with a copy.</summary>
static class KnownWorld
{
    static readonly Lazy<Dictionary<string, byte[]>> Files = new(Play);

    public static void CopyTo(string folder)
    {
        foreach (var (file, bytes) in Files.Value)
        {
            var copy = Path.Combine(folder, file);
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.WriteAllBytes(copy, bytes);
        }
    }

    static Dictionary<string, byte[]> Play()
    {
        using var game = TestGame.Start(fresh: true);
        game.SignInAsGuest();
        game.GoHome();
        game.Close();
        game.StopServer();
        return Directory
            .EnumerateFiles(game.World, "*", SearchOption.AllDirectories)
            .ToDictionary(file => Path.GetRelativePath(game.World, file), File.ReadAllBytes);
    }
}
