using Engine;
using Lumo;

namespace App;

/// <summary>Shows a developer one scene without the way there, and what becomes of it after a few taps.</summary>
sealed class Preview(GameWindow window, Options options)
{
    public void Run()
    {
        if (options.Scene is { } scene)
            Visit(scene);
        foreach (var name in options.Taps)
            Tap(name);
        if (options.Shot is { } file)
            Shoot(file);
    }

    /// <summary>The last thing of that name that shows: stacked dialogs all have buttons of the same names.</summary>
    internal static SceneObject? Frontmost(string name) => Scenes.ListShown().FindLast(thing => thing.Name == name);

    /// <summary>Loads a scene when a guest is signed in and everything is there that screens rely on.</summary>
    void Visit(string scene)
    {
        RunWhile(static () => Common.Inst is not { Initialized: true });
        var signIn = PackageAccess.Open();
        RunWhile(() => !signIn.HasEnded);
        SoundManager.Inst.PreloadClicks();
        Scenes.Load(scene);
    }

    void Tap(string name)
    {
        Pass(options.After);
        if (Frontmost(name) is not { } thing || !Pointers.Click(thing))
            Log.Error($"there is no \"{name}\" to tap");
    }

    void Shoot(string file)
    {
        Pass(options.After);
        window.TakePicture(file);
        window.Frame();
        Runtime.Quit();
    }

    void Pass(float seconds)
    {
        var end = Time.RealNow + seconds;
        RunWhile(() => Time.RealNow < end);
    }

    void RunWhile(Func<bool> condition)
    {
        while (window.IsOpen && condition())
            window.Frame();
    }
}
