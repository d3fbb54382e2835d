namespace Engine;

/// <summary>Does something when it is tapped.</summary>
public class Button : Control, IPointerTarget
{
    public Listeners Clicked { get; } = new();

    /// <summary>
    /// The name of a method without parameters that a tap calls, on the nearest component above that has it. Templates
    /// bind their buttons with it.
    /// </summary>
    public string? Click { get; set; }
}
