namespace Engine;

/// <summary>Sets a number by a knob on a track.</summary>
public class Slider : Control, IPointerTarget
{
    public Listeners<float> Changed { get; } = new();

    public float Value { get; set; }

    public float Min { get; set; }

    public float Max { get; set; } = 1;

    public bool WholeNumbers { get; set; }

    /// <summary>The part of the track that is filled up to the knob.</summary>
    public Place? Bar { get; set; }

    public Place? Knob { get; set; }
}
