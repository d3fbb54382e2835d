using System.Globalization;

namespace Engine;

/// <summary>A colour with its opacity, each channel from 0 to 1.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1);

    /// <summary>Dims a picture that it colours, as one that is out of use.</summary>
    public static readonly Color Grey = new(0.5f, 0.5f, 0.5f);
    public static readonly Color Clear = new(0, 0, 0, 0);

    /// <summary>The colour with premultiplied alpha, as the graphics card blends it.</summary>
    internal Color32 Multiplied => new Color(R * A, G * A, B * A, A);

    /// <summary>The same hue and saturation at full brightness; black becomes white.</summary>
    public Color Brightest => Value > 0 ? new Color(R / Value, G / Value, B / Value, A) : White.WithAlpha(A);

    /// <summary>The strongest channel.</summary>
    internal float Value => MathF.Max(R, MathF.Max(G, B));

    /// <summary>How far the colour is from grey.</summary>
    float Chroma => Value - MathF.Min(R, MathF.Min(G, B));

    /// <summary>In sixths of the colour circle: red is 0, green 2, blue 4. Grey has none.</summary>
    float Hue =>
        Value == R ? (G - B) / Chroma
        : Value == G ? 2 + (B - R) / Chroma
        : 4 + (R - G) / Chroma;

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    public static implicit operator Color(Color32 c) => new(c.R / 255f, c.G / 255f, c.B / 255f, c.A / 255f);

    public static Color Mix(Color a, Color b, float t) =>
        new(a.R + (b.R - a.R) * t, a.G + (b.G - a.G) * t, a.B + (b.B - a.B) * t, a.A + (b.A - a.A) * t);

    /// <summary>Mixes by the short way round the colour circle. Straight across it, far hues meet in grey.</summary>
    public static Color MixHues(Color a, Color b, float t)
    {
        if (a.Chroma == 0 || b.Chroma == 0)
            return Mix(a, b, t);
        var hue = a.Hue + MathF.IEEERemainder(b.Hue - a.Hue, 6) * t;
        var (value, chroma) = (float.Lerp(a.Value, b.Value, t), float.Lerp(a.Chroma, b.Chroma, t));
        return new Color(Channel(0), Channel(2), Channel(4), float.Lerp(a.A, b.A, t));

        float Channel(float ownHue) =>
            value - chroma * Math.Clamp(MathF.Abs(MathF.IEEERemainder(hue - ownHue, 6)) - 1, 0, 1);
    }

    /// <summary>The colour of a number such as 0xff8fb5.</summary>
    public static Color FromRgb(int rgb) => new Color32((byte)(rgb >> 16), (byte)(rgb >> 8), (byte)rgb);

    /// <summary>Reads "#rrggbb" or "#rrggbbaa".</summary>
    public static bool TryParse(string text, out Color color)
    {
        color = White;
        if (text.Length is not (7 or 9) || text[0] != '#')
            return false;
        if (!uint.TryParse(text.AsSpan(1), NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var bits))
            return false;
        if (text.Length == 7)
            bits = bits << 8 | 255;
        color = new Color32((byte)(bits >> 24), (byte)(bits >> 16), (byte)(bits >> 8), (byte)bits);
        return true;
    }

    public Color WithAlpha(float alpha) => this with { A = alpha };

    /// <summary>How well two colours are told apart by their brightness: 1 not at all, 21 as black and white.</summary>
    public float ContrastTo(Color other)
    {
        var (own, others) = (Luminance() + 0.05f, other.Luminance() + 0.05f);
        return MathF.Max(own, others) / MathF.Min(own, others);
    }

    /// <summary>The channels alone. A record's own text would go on into <see cref="Brightest"/> without end.</summary>
    public override string ToString() => $"({R}, {G}, {B}, {A})";

    float Luminance() => 0.2126f * Linear(R) + 0.7152f * Linear(G) + 0.0722f * Linear(B);

    static float Linear(float channel) =>
        channel <= 0.04045f ? channel / 12.92f : MathF.Pow((channel + 0.055f) / 1.055f, 2.4f);
}
