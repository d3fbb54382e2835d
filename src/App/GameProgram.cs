using System.Reflection;
using Engine;

namespace App;

/// <summary>The game in its window.</summary>
static class GameProgram
{
    public static int Run(Options options)
    {
        Folders.Open("munyora", options.Data, options.Player);
        using var screen = VirtualScreen.IsNeeded ? OpenVirtualScreen() : null;
        Runtime.Start(new ContentSource(), Assembly.Load("Game"));
        using var window = new GameWindow("むにょらくるりん");
        Scenes.Load(options.Scene);
        if (options.Shot is { } file)
            Shoot(window, file, options.After);
        else
            window.Run();
        Runtime.End();
        return 0;
    }

    static VirtualScreen? OpenVirtualScreen()
    {
        Log.Info("there is no display, so the game runs on a virtual screen");
        return VirtualScreen.Start();
    }

    static void Shoot(GameWindow window, string file, float after)
    {
        while (Time.RealNow < after)
            window.Frame();
        window.TakePicture(file);
        window.Frame();
    }
}
