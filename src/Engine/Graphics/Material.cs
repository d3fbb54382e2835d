using System.Numerics;

namespace Engine;

/// <summary>How the colours of a picture are changed while it is drawn. Several things may share one.</summary>
public sealed class Material
{
    /// <summary>Another picture than the one that the drawn thing brings along.</summary>
    public Texture? Texture { get; set; }

    /// <summary>Moves the picture, in fractions of it: how a face shows another of the expressions on its sheet.</summary>
    public Vector2 TextureOffset { get; set; }

    public Color Color { get; set; } = Color.White;

    /// <summary>Turns all hues; 1 is once around the colour circle. Games know it as "_HueOffset".</summary>
    public float HueOffset { get; set; }

    /// <summary>The share that is cut away, clockwise from the top: "_Cutoff".</summary>
    public float Cutoff { get; set; }

    /// <summary>How far the picture gives way to its plain colour; at 1 only its outline is left.</summary>
    public float Flatness { get; set; }

    /// <summary>Adds light to what is behind instead of covering it: for glows.</summary>
    public bool IsGlow { get; set; }

    /// <summary>The width of the line around the shape, in tenths of a unit: "_Depth".</summary>
    public float OutlineDepth { get; set; }

    public Color OutlineColor { get; set; } = Color.White;

    public Material Copy() => (Material)MemberwiseClone();
}
