using SkiaSharp;

namespace Studio.Pictures;

/// <summary>Darkens colours as a painter does: richer as they get darker, never greyer.</summary>
static class Shades
{
    /// <summary>The brightness and least saturation of the darkest shade, in per cent.</summary>
    const float DarkestValue = 34;
    const float DarkestSaturation = 88;

    /// <summary>Below this saturation a colour has too little hue to keep, and takes more and more of the ink's.</summary>
    const float Neutral = 14;

    /// <summary>
    /// How far the darkest shade of a hue turns, in degrees. Dark yellow looks like mud and dark pink like rust, so
    /// they turn towards orange and berry; greens and blues get cooler.
    /// </summary>
    static readonly (float Hue, float Turn)[] Turns =
    [
        (0, -16),
        (25, -16),
        (52, -28),
        (75, 0),
        (110, 18),
        (165, 10),
        (205, 10),
        (260, 4),
        (320, -6),
        (360, -16),
    ];

    public static SKColor Darken(SKColor colour, float share)
    {
        colour.ToHsv(out var hue, out var saturation, out var value);
        var shade = SKColor.FromHsv(
            Turned(hue, share),
            float.Lerp(saturation, MathF.Max(saturation, DarkestSaturation), share),
            float.Lerp(value, MathF.Min(value * 0.5f, DarkestValue), share),
            colour.Alpha
        );
        var inked = colour.Mix(Palette.Ink.WithAlpha(colour.Alpha), share);
        return inked.Mix(shade, MathF.Min(1, saturation / Neutral));
    }

    /// <summary>The same colour with less white in it, and hardly darker. Greys stay as they are.</summary>
    public static SKColor Saturate(SKColor colour, float share)
    {
        colour.ToHsv(out var hue, out var saturation, out var value);
        if (saturation < Neutral)
            return colour;
        // Greens are so bright that only less light makes them richer; other light colours get all there is.
        if (value > 90)
            value = 100;
        var greenness = MathF.Max(0, 1 - MathF.Abs(hue - 150) / 75);
        return SKColor.FromHsv(
            Turned(hue, share * 0.22f),
            float.Lerp(saturation, MathF.Max(saturation, 96), share),
            value * (1 - 0.2f * greenness * share),
            colour.Alpha
        );
    }

    static float Turned(float hue, float share)
    {
        var next = Math.Max(1, Array.FindIndex(Turns, turn => turn.Hue >= hue));
        var (from, to) = (Turns[next - 1], Turns[next]);
        var turn = float.Lerp(from.Turn, to.Turn, (hue - from.Hue) / (to.Hue - from.Hue));
        return (hue + turn * share + 360) % 360;
    }
}
