namespace Engine;

/// <summary>A switch. In a group, only one is on.</summary>
public class Toggle : Control, IPointerTarget
{
    /// <summary>Told of each real change, by hand or by code.</summary>
    public Listeners<bool> Changed { get; } = new();

    public bool IsOn { get; set; }

    public ToggleGroup? Group { get; set; }

    /// <summary>What is seen only while the switch is on.</summary>
    public Graphic? Mark { get; set; }
}
