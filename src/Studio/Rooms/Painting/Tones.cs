using SkiaSharp;
using Studio.Pictures;

namespace Studio.Rooms.Painting;

/// <summary>The palette's lighter and darker tones, kept from turning grey on furniture's many whites and browns.</summary>
static class Tones
{
    /// <summary>Below this saturation, in per cent, a pale colour's shades get more of its hue than it has itself.</summary>
    const float Colourful = 26;

    /// <summary>Pure white has no hue, and is shaded in this one.</summary>
    const float Mauve = 290;

    public static SKColor Shaded(this SKColor colour, float share)
    {
        colour.ToHsv(out var hue, out var saturation, out var value);
        var paleness = MathF.Max(0, 1 - saturation / Colourful) * value / 100;
        var richer =
            saturation < 2
                ? SKColor.FromHsv(Mauve, Colourful / 2, value * 0.88f)
                : SKColor.FromHsv(hue, MathF.Max(saturation, Colourful), value * 0.92f);
        return colour.Mix(richer, MathF.Min(1, paleness * share * 2.4f)).Inked(share * (1 - paleness * 0.3f));
    }

    /// <summary>Dark colours grow brighter before they grow paler.</summary>
    public static SKColor Sunlit(this SKColor colour, float share)
    {
        colour.ToHsv(out var hue, out var saturation, out var value);
        return colour.Mix(SKColor.FromHsv(hue, saturation * (1 - value / 100), 100), share);
    }
}
