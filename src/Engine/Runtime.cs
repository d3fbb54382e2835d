using System.Reflection;

namespace Engine;

/// <summary>The frame loop, with or without a window.</summary>
public static class Runtime
{
    /// <summary>Whether the window is minimised. No frame runs until it is back.</summary>
    public static bool IsPaused { get; private set; }

    /// <summary>Whether somebody asked for the end. The window then closes.</summary>
    public static bool IsQuitting { get; private set; }

    /// <summary>Begins anew: nothing loaded, all clocks at zero, resources from the given source.</summary>
    public static void Start(IAssetSource resources, params ReadOnlySpan<Assembly> componentAssemblies)
    {
        (IsPaused, IsQuitting) = (false, false);
        Scenes.Reset();
        Routines.Reset();
        HookLists.Reset();
        Layouts.Reset();
        Time.Reset();
        Input.Reset();
        Pointers.Reset();
        Physics.Reset();
        Mixer.Reset();
        Resources.Open(resources);
        ComponentTypes.Register(typeof(Runtime).Assembly);
        foreach (var assembly in componentAssemblies)
            ComponentTypes.Register(assembly);
    }

    /// <summary>Runs one frame that follows the last one by so many seconds.</summary>
    /// <param name="isPainted">False for a frame that only catches up, and that nobody would see.</param>
    public static void Frame(float seconds, bool isPainted = true)
    {
        Time.Advance(seconds);
        Input.Advance();
        Pointers.Update();
        Mixer.Update();
        while (Time.TakeStep())
        {
            HookLists.Call(Hook.Step);
            Physics.Step();
        }
        HookLists.Call(Hook.Update);
        Routines.Update();
        HookLists.Call(Hook.Animate);
        HookLists.Call(Hook.LateUpdate);
        HookLists.Start();
        Canvas.FitAll();
        if (isPainted)
            Display.Paint();
        Routines.EndFrame();
        Scenes.EndFrame();
    }

    /// <summary>Tells everybody that the game goes to the background or comes back.</summary>
    public static void Pause(bool paused = true)
    {
        if (IsPaused == paused)
            return;
        IsPaused = paused;
        Tell(component => component.OnPause(paused));
    }

    public static void Quit() => IsQuitting = true;

    /// <summary>Calls every component's quit hook, and then destroys all scenes.</summary>
    public static void End()
    {
        Tell(static component => component.OnQuit());
        Scenes.Reset();
    }

    static void Tell(Action<Component> hook)
    {
        var listeners = new List<Component>();
        foreach (var scene in Scenes.Loaded.Append(Scenes.Surviving))
        {
            foreach (var root in scene.Roots)
                listeners.AddRange(root.GetAll<Component>());
        }
        foreach (var component in listeners)
        {
            if (component.IsWorking)
                Guard.Run(component, hook);
        }
    }
}
