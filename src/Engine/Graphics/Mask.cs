namespace Engine;

/// <summary>Lets everything below its object show only within its rectangle, or only where its sprite is opaque.</summary>
public sealed class Mask : Component
{
    /// <summary>The shape to show through; none stands for the place's rectangle.</summary>
    public Sprite? Sprite { get; set; }
}
