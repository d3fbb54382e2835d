/*
 * Turns a recipe's line into one sprite of a ribbon. Draw reads the settings while it is
 * enumerated, and the sprite's callback then paints from back to front: both tails, the band's
 * shadow and rim, the stitched cloth, and the caption on top. Shapes are measured for a ribbon 100
 * high and scaled by one unit, so a greater width only lengthens the band.
 */
using SkiaSharp;
using Studio.Building;

namespace Studio.Pictures;

/// <summary><c>ribbon NAME WIDTHxHEIGHT COLOUR [text="..."]</c>: a stitched title with two tails; it stretches when empty.</summary>
static class Ribbons
{
    /// <summary>The left tail of a ribbon that is 100 high.</summary>
    const string Tail = "M66,28 H10 Q4,28 7,33 L20,58 L7,83 Q4,88 10,88 H66 Z";

    public static IEnumerable<Sprite> Draw(Line line, Easel easel)
    {
        var name = line.Word("the name");
        var (width, height) = line.Size();
        var candy = Candy.Of(line.Colour());
        var text = line.Setting("text");
        var unit = height / 100f;
        var band = new SKRoundRect(new SKRect(30 * unit, 1, width - 30 * unit, 86 * unit), 32 * unit);
        // The fixed ends have to hold a whole tail, which reaches 66 units in, and the band's
        // round corner, which ends at 30 + 32 = 62. A height of 100 gives 74 at the sides and 49
        // above and below, which leaves two rows to repeat.
        var (end, half) = ((int)(74 * unit), height / 2 - 1);
        yield return new Sprite(name, width, height, canvas =>
        {
            DrawTail(canvas, SKMatrix.CreateScale(unit, unit), candy);
            // The negative scale mirrors the tail and the shift by width brings it back into the
            // picture: x = 66 lands at width - 66 * unit.
            DrawTail(canvas, SKMatrix.CreateScaleTranslation(-unit, unit, width, 0), candy);
            canvas.DrawShadow(band, drop: 6 * unit, blur: 3 * unit, opacity: 0.4f);
            var face = canvas.DrawRim(band, candy.Edge, unit);
            DrawCloth(canvas, face, candy, unit);
            canvas.DrawCaption(text, SKRect.Inflate(face.Rect, -28 * unit, 0), 42 * unit, SKColors.White, candy.Ink);
        })
        {
            Border = text == "" ? new SKRectI(end, half, end, half) : null,
            Repeats = text == "",
            Ink = candy.Ink,
        };
    }

    static void DrawTail(SKCanvas canvas, SKMatrix place, Candy candy)
    {
        using var tail = SKPath.ParseSvgPathData(Tail);
        canvas.Save();
        canvas.Concat(place);
        canvas.DrawLower(7, () => canvas.DrawShape(tail, Drawing.Fill(Palette.Shadow.Fade(0.35f)).Blurred(2)));
        var folded = SKShader.CreateLinearGradient(
            new SKPoint(4, 0),
            new SKPoint(56, 0),
            [candy.Body, candy.Deep, candy.Ink],
            SKShaderTileMode.Clamp
        );
        // A stroke lies half on each side of the outline and the fill hides the inner halves, so 3
        // of white and then 2 of the edge's colour stay visible, before scaling.
        canvas.DrawShape(tail, Drawing.Pen(candy.Edge, 10));
        canvas.DrawShape(tail, Drawing.Pen(SKColors.White, 6));
        canvas.DrawShape(tail, Drawing.Fill(folded));
        canvas.Restore();
    }

    static void DrawCloth(SKCanvas canvas, SKRoundRect face, Candy candy, float unit)
    {
        canvas.DrawRound(
            face,
            Drawing.Fill(Drawing.Downwards(face.Rect, candy.Light, candy.Body, candy.Body, candy.Deep))
        );
        canvas.DrawRound(face.Inset(6 * unit), Stitches(SKColors.White.Fade(0.8f), unit));
    }

    static SKPaint Stitches(SKColor colour, float unit)
    {
        var pen = Drawing.Pen(colour, 2.4f * unit);
        pen.PathEffect = SKPathEffect.CreateDash([8 * unit, 8 * unit], 0);
        return pen;
    }
}
