using Engine;
using Lumo;

namespace App;

/// <summary>Shows a developer one scene without the way there, and what becomes of it after a few taps.</summary>
sealed class Preview(GameWindow window, Options options)
{
    /// <summary>How long a tap waits for its object: a scene may still be loading.</summary>
    const float PatienceSeconds = 20;

    /// <summary>False if the scene or something to tap isn't there. After a failed tap the picture shows what is.</summary>
    public bool Run()
    {
        if (options.Scene is { } scene && !Visit(scene))
            return false;
        var hasTappedAll = options.Taps.All(Tap);
        if (options.Shot is { } file)
            Shoot(file);
        return hasTappedAll;
    }

    /// <summary>The last thing of that name that shows: stacked dialogs all have buttons of the same names.</summary>
    internal static SceneObject? Frontmost(string name) => Scenes.ListShown().FindLast(thing => thing.Name == name);

    /// <summary>Loads a scene when a guest is signed in and everything is there that screens rely on.</summary>
    bool Visit(string scene)
    {
        if (Template.Load($"Scenes/{scene}") is null)
        {
            Log.Error($"there is no scene \"{scene}\"");
            return false;
        }
        RunWhile(static () => Common.Inst is not { Initialized: true });
        var signIn = PackageAccess.Open();
        RunWhile(() => !signIn.HasEnded);
        Scenes.Load(scene);
        return true;
    }

    bool Tap(string name)
    {
        Pass(options.After);
        var end = Time.RealNow + PatienceSeconds;
        RunWhile(() => Frontmost(name) is null && Time.RealNow < end);
        if (Frontmost(name) is { } thing && Pointers.Click(thing))
            return true;
        Log.Error($"there is no \"{name}\" to tap");
        return false;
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
