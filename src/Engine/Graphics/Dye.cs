namespace Engine;

/// <summary>
/// The colour of a grey picture. A tint can only darken, so nothing in a tinted picture shines; under a dye middle grey
/// takes the colour, white stays white, and black becomes a deep shade of the same hue.
/// </summary>
readonly struct Dye
{
    /// <summary>The brightness of the deep shade, beside that of the colour.</summary>
    const float Depth = 0.92f;

    /// <param name="glow">How far the picture adds light to what is behind instead of covering it, from 0 to 1.</param>
    public Dye(Color color, float glow)
    {
        // A light colour that is merely thinned out over a dark ground is grey. So what fades stops covering sooner
        // than it stops shining.
        var cover = color.A * color.A * (1 - glow);
        Body = new Color(color.R * color.A, color.G * color.A, color.B * color.A, cover);
        Shade = Deepen(color).Multiplied;
    }

    /// <summary>The light that middle grey gives, and how much of the ground the picture covers.</summary>
    public Color32 Body { get; }

    /// <summary>The light that black gives, and as its fourth channel that of white.</summary>
    public Color32 Shade { get; }

    /// <summary>The weaker channels lose more than the strongest, so the shade is richer than the colour.</summary>
    static Color Deepen(Color color)
    {
        var strongest = MathF.Max(color.Value, 0.01f);
        var scale = Depth / (strongest * strongest);
        return (color * color * color * new Color(scale, scale, scale)).WithAlpha(color.A);
    }
}
