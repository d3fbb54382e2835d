using SkiaSharp;

namespace Studio.Pictures;

/// <summary>Darkens colours as a painter does: richer as they get darker, never greyer.</summary>
static class Shades
{
    /// <summary>The brightness and least saturation of the darkest shade, in per cent.</summary>
    const float DarkestValue = 32;
    const float DarkestSaturation = 88;

    /// <summary>Dark yellow looks like mud, so shades of the hues around it turn towards orange, by so many degrees.</summary>
    const float Warming = 26;
    const float Yellow = 52;
    const float YellowReach = 45;

    /// <summary>Below this saturation a colour has too little hue to keep, and takes more and more of the ink's.</summary>
    const float Neutral = 18;

    public static SKColor Darken(SKColor colour, float share)
    {
        colour.ToHsv(out var hue, out var saturation, out var value);
        var yellowness = MathF.Max(0, 1 - MathF.Abs(hue - Yellow) / YellowReach);
        var shade = SKColor.FromHsv(
            hue - Warming * yellowness * share,
            float.Lerp(saturation, MathF.Max(saturation, DarkestSaturation), share),
            float.Lerp(value, MathF.Min(value * 0.5f, DarkestValue), share),
            colour.Alpha
        );
        var inked = colour.Mix(Palette.Ink.WithAlpha(colour.Alpha), share);
        return inked.Mix(shade, MathF.Min(1, saturation / Neutral));
    }
}
