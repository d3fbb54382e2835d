using System.Reflection;

namespace Engine;

/// <summary>The frame loop, with or without a window.</summary>
public static class Runtime
{
    /// <summary>Begins anew: nothing loaded, all clocks at zero, resources from the given source.</summary>
    public static void Start(IAssetSource resources, params ReadOnlySpan<Assembly> componentAssemblies)
    {
        Scenes.Reset();
        Routines.Reset();
        HookLists.Reset();
        Layouts.Reset();
        Time.Reset();
        Physics.Reset();
        Resources.Open(resources);
        ComponentTypes.Register(typeof(Runtime).Assembly);
        foreach (var assembly in componentAssemblies)
            ComponentTypes.Register(assembly);
    }

    /// <summary>Runs one frame that follows the last one by so many seconds.</summary>
    public static void Frame(float seconds)
    {
        Time.Advance(seconds);
        while (Time.TakeStep())
        {
            HookLists.Call(Hook.Step);
            Physics.Step();
        }
        HookLists.Start();
        HookLists.Call(Hook.Update);
        Routines.Update();
        HookLists.Call(Hook.Animate);
        HookLists.Start();
        HookLists.Call(Hook.LateUpdate);
        Routines.EndFrame();
        Scenes.EndFrame();
    }
}
