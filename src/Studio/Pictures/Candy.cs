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

    /// <summary>The same for what the game tints grey besides, which takes half of its light.</summary>
    public static readonly Candy FadedForTint = new(
        Palette.Rgb(0xf6f0f6),
        Palette.Rgb(0xe4dbe4),
        Palette.Rgb(0xc9bec9),
        Palette.Rgb(0xada1ad),
        Palette.Rgb(0x786c7e)
    );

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
