using SkiaSharp;
using Studio.Pictures;

namespace Studio.Characters;

/// <summary>Light from the upper left on the part within a box, as on a ball of jelly, and as the models are lit.</summary>
readonly struct PartLight(SKRect box)
{
    public SKShader On(SKColor colour) =>
        SKShader.CreateRadialGradient(
            SKPoint.Empty,
            1,
            [colour.Lighter(0.3f), colour.Lighter(0.04f), colour, ShadeOf(colour)],
            [0, 0.46f, 0.66f, 1],
            SKShaderTileMode.Clamp,
            SKMatrix.CreateScaleTranslation(
                box.Width * 0.74f,
                box.Height * 0.76f,
                box.Left + box.Width * 0.37f,
                box.Top + box.Height * 0.27f
            )
        );

    /// <summary>The bright window that jelly mirrors: a bent stroke and a dot.</summary>
    public void DrawShine(SKCanvas canvas)
    {
        using var shine = Drawing.Pen(SKColors.White.Fade(0.75f), box.Width * 0.055f);
        var arc = SKRect.Inflate(box, -box.Width * 0.08f, -box.Height * 0.08f);
        canvas.DrawArc(arc, 210, 26, useCenter: false, shine);
        canvas.DrawArc(arc, 248, 0.1f, useCenter: false, shine);
    }

    /// <summary>The shade is the colour itself, richer and a little warmer, so that white stays white.</summary>
    static SKColor ShadeOf(SKColor colour)
    {
        float brightest = Math.Max(Math.Max(colour.Red, colour.Green), Math.Max(colour.Blue, (byte)1));
        byte Shaded(byte value, float warmth) => (byte)(value * warmth * float.Lerp(1, value / brightest, 0.34f));
        return new SKColor(Shaded(colour.Red, 0.96f), Shaded(colour.Green, 0.91f), Shaded(colour.Blue, 0.93f));
    }
}
