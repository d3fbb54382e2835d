namespace Engine;

/// <summary>A handle on a track that shows and sets which part of something is seen.</summary>
public class Scrollbar : Control, IPointerTarget
{
    public Listeners<float> Changed { get; } = new();

    /// <summary>From 0, the left or bottom end, to 1.</summary>
    public float Value { get; set; }

    /// <summary>The handle's share of the track.</summary>
    public float Share { get; set; } = 0.2f;

    public bool IsVertical { get; set; } = true;

    public Place? Handle { get; set; }
}
