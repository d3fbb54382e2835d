using System.Reflection;

namespace Engine;

/// <summary>Does something when it is tapped.</summary>
public class Button : Control
{
    const BindingFlags Any = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    public Listeners Clicked { get; } = new();

    /// <summary>
    /// The name of a method without parameters that a tap calls, on the nearest component above that has it. Templates
    /// bind their buttons with it.
    /// </summary>
    public string? Click { get; set; }

    protected override void Use()
    {
        CallNamed();
        Clicked.Call();
    }

    void CallNamed()
    {
        if (string.IsNullOrEmpty(Click))
            return;
        for (var at = Object; at is not null; at = at.Parent)
        {
            foreach (var component in at.Components)
            {
                if (component.GetType().GetMethod(Click, Any, []) is not { } method)
                    continue;
                Guard.Run(component, c => method.Invoke(c, BindingFlags.DoNotWrapExceptions, null, null, null));
                return;
            }
        }
        Log.Error($"nothing above the button {Object.Path} can do \"{Click}\"");
    }
}
