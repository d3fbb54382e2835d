using System.Numerics;

namespace Engine;

/// <summary>How the colours of a picture are changed while it is drawn. Several things may share one.</summary>
public sealed class Material
{
    internal const float UnitsPerDepth = 0.12f;

    /// <summary>Another picture than the one that the drawn thing brings along.</summary>
    public Texture? Texture { get; set; }

    /// <summary>Moves the picture, in fractions of it: how a face shows another of the expressions on its sheet.</summary>
    public Vector2 TextureOffset { get; set; }

    public Color Color { get; set; } = Color.White;

    /// <summary>Shifts all hues; 1 is once around the colour circle.</summary>
    public float HueOffset { get; set; }

    /// <summary>The share that is cut away, clockwise from the top.</summary>
    public float Cutoff { get; set; }

    /// <summary>How far the picture is replaced by plain colour; at 1 only its silhouette is left.</summary>
    public float Flatness { get; set; }

    /// <summary>Adds light to what is behind instead of covering it: for glows.</summary>
    public bool IsGlow { get; set; }

    /// <summary>
    /// Lets the fourth channel of a mesh's colours say how much of the picture is seen: at 1 all of it, at 0 only its
    /// shape in the plain colour. Middle grey leaves the picture's colours alone.
    /// </summary>
    public bool AlphaShowsPicture { get; set; }

    /// <summary>The width of an outline around the shape, or 0 for none.</summary>
    public float OutlineDepth { get; set; }

    public Color OutlineColor { get; set; } = Color.White;

    public Material Copy() => (Material)MemberwiseClone();
}
