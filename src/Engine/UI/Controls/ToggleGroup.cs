namespace Engine;

/// <summary>Toggles of which one at most is on.</summary>
public sealed class ToggleGroup : Component
{
    /// <summary>Whether the one that is on can be switched off by hand.</summary>
    public bool AllowOff { get; set; }

    public Toggle? Current { get; private set; }
}
