using SkiaSharp;

namespace Studio.Pictures;

/// <summary>The tones in which the interface shows one colour, from where the light falls to the line around letters.</summary>
public sealed record Candy(SKColor Light, SKColor Body, SKColor Deep, SKColor Edge, SKColor Ink)
{
    /// <summary>The contrasts to white that body and ink are taken to. Yellows and greens end before the body's.</summary>
    const float BodyContrast = 2.8f;
    const float InkContrast = 7.5f;

    /// <summary>For what can't be used.</summary>
    public static readonly Candy Faded = Of(Palette.Rgb(0xcbbfcb));

    public static Candy Of(SKColor colour)
    {
        var body = Reach(BodyContrast, share => Shades.Saturate(colour, 0.3f + share * 0.5f));
        var ink = Reach(InkContrast, share => body.Inked(share));
        return new Candy(colour.Mix(body, 0.25f).Lighter(0.08f), body, body.Inked(0.17f), body.Inked(0.42f), ink);
    }

    /// <summary>The first of ever stronger tones that has a contrast to white, or the strongest.</summary>
    static SKColor Reach(float contrast, Func<float, SKColor> tone)
    {
        const int steps = 40;
        var step = 0f;
        while (step < steps && tone(step / steps).ContrastTo(SKColors.White) < contrast)
            step++;
        return tone(step / steps);
    }
}
