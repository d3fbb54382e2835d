using System.Runtime.InteropServices;
using Engine;
using Lumo;
using Plexon;

namespace App;

/// <summary>The game in its window.</summary>
static class GameProgram
{
    public const string Name = "むにょらくるりん";

    public static int Run(Options options)
    {
        using var claim = ClaimPlayer(options);
        if (claim is null)
            return 1;
        if (!GameWindow.IsBuiltForThisMachine)
        {
            Log.Error(
                $"Raylib has no build for {RuntimeInformation.RuntimeIdentifier}: the game runs on x64 processors, and on any Mac."
            );
            return 1;
        }
        if (FontFiles.Japanese("Bold") is null)
        {
            Log.Error(FontFiles.NoneJapanese);
            return 1;
        }
        var content = new ContentSource();
        if (!content.IsBuilt)
            return 1;
        if (VirtualScreen.IsNeeded && Environment.GetEnvironmentVariable("WAYLAND_DISPLAY") is { Length: > 0 })
        {
            Log.Error("The game's window needs Xwayland, which this desktop doesn't have or hasn't started.");
            return 1;
        }
        using var screen = VirtualScreen.IsNeeded ? VirtualScreen.Start() : null;
        if (screen is not null)
            Log.Info("there is no display, so the game runs on a virtual screen");
        if (VirtualScreen.IsNeeded)
        {
            Log.Error("there is no display, and Xvfb, which could stand in for one, isn't installed");
            return 1;
        }
        using var server = new LocalServer(Environment.ProcessPath!, Folders.Data);
        Runtime.Start(content, typeof(Common).Assembly);
        using var window = new GameWindow(options.Player is { } player ? $"{Name}  {player}" : Name);
        GameWindow.SetIcon(Path.Combine(Folders.Above("build/content/pictures/characters"), "1027.png"));
        SoundDevice.Open();
        Scenes.Load(options.Scene is null ? AppDefine.SceneName.AppLaunch : AppDefine.SceneName.Empty);
        while (!server.IsReady && window.IsOpen)
        {
            Scenes.Get<AppLaunch>()?.ShowTrouble(server.Trouble, server.Details);
            window.Frame();
        }
        Scenes.Get<AppLaunch>()?.ShowTrouble("", "");
        var hasSucceeded = !window.IsOpen || Play(window, options);
        Runtime.End();
        SoundDevice.Close();
        return hasSucceeded ? 0 : 1;
    }

    /// <summary>
    /// Opens the player's folders and keeps other windows out of them; none, and a line in the log, if that fails. The
    /// system lets go of the file when the process ends, however it ends.
    /// </summary>
    static FileStream? ClaimPlayer(Options options)
    {
        string? path = null;
        try
        {
            Folders.Open("munyora", options.Data, options.Prepared?.Mid ?? options.Player);
            path = Path.Combine(Folders.Player, "window.lock");
            return new FileStream(path, FileMode.OpenOrCreate, FileAccess.Write, FileShare.None);
        }
        catch (IOException) when (File.Exists(path))
        {
            Log.Error("This player is playing in another window already; --player NAME opens another player.");
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException or ArgumentException)
        {
            Log.Error($"The game has no place for its files: {trouble.Message}");
        }
        return null;
    }

    /// <summary>Runs until the window closes. False if the player, the scene or a tap that the options ask for isn't there.</summary>
    static bool Play(GameWindow window, Options options)
    {
        if (options.Prepared?.MakeAccount(Folders.Data) is { } refusal)
        {
            Log.Error(refusal);
            return false;
        }
        BeginGame(options.Prepared?.Mid);
        if (!new Preview(window, options).Run())
            return false;
        window.Run();
        return true;
    }

    /// <summary>Loads what lives as long as the game, next to the first scene.</summary>
    /// <param name="guest">The platform's key of a guest who is signed in from the start.</param>
    internal static void BeginGame(string? guest = null)
    {
        SharedSettings.Open(Folders.Data);
        PlatformHost.Settings = new PlatformSettings
        {
            WorldFolder = Folders.Data,
            PlayerFolder = Folders.Player,
            ContentFolder = ContentSource.Written,
            Guest = guest,
        };
        Common.OnRuntimeInit();
    }
}
