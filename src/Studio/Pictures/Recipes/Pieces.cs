using SkiaSharp;
using Studio.Building;

namespace Studio.Pictures;

/// <summary>
/// The measures of all that lies on the board, and the items among it. The board stretches one mesh over every piece's
/// picture, so all have one size and their cell in their very middle.
/// </summary>
public static class Pieces
{
    /// <summary>The side of a piece's picture: larger than a cell, so that ears and hats can overflow it.</summary>
    public const int Side = 144;

    /// <summary>From one column to the next and from one piece to the one above it, in a picture's pixels.</summary>
    public static readonly SKSize Cell = new(95.3f, 102.4f);

    static readonly SKColor Gold = Palette.Rgb(0xffd24a);

    /// <summary>
    /// <c>item COLOUR DRAWING [text="1"]</c>: a gem in a golden frame with something on it, under four of the names that a
    /// character's pictures have. Its corners set it apart from the round creatures and bombs.
    /// </summary>
    public static IEnumerable<Sprite> DrawItem(Line line, Easel easel)
    {
        var colour = line.Colour();
        var icon = easel.Icon(line, line.Word("the drawing"));
        var text = line.Setting("text");
        return InFourSizes(canvas =>
        {
            DrawGem(canvas, colour);
            IconPainter.Draw(canvas, icon, Around(35), colour.Inked(0.8f));
            canvas.DrawCaption(text, new SKRect(-24, -14, 24, 34), 38, SKColors.White, Palette.Ink);
            DrawSparkle(canvas, new SKPoint(30, -38), 15);
        });
    }

    /// <summary>
    /// <c>token COLOUR DRAWING</c>: a thing that fills its cell and glows in that colour, under the same four names. It
    /// has no gem, since a tap doesn't take it.
    /// </summary>
    public static IEnumerable<Sprite> DrawToken(Line line, Easel easel)
    {
        var colour = line.Colour();
        var icon = easel.Icon(line, line.Word("the drawing"));
        return InFourSizes(canvas =>
        {
            using var glow = Drawing.Fill(
                Drawing.Outwards(Around(66), SKColors.White, colour.Lighter(0.6f), colour, colour.Fade(0))
            );
            canvas.DrawCircle(0, 0, 66, glow);
            IconPainter.Draw(canvas, icon, Around(54), Palette.Ink);
            DrawSparkle(canvas, new SKPoint(34, -36), 15);
        });
    }

    internal static SKRect Around(float reach) => new(-reach, -reach, reach, reach);

    /// <summary>A star around 0, 0 with its first point up; with both radii alike, a polygon of twice as many corners.</summary>
    internal static SKPath Star(int points, float outer, float inner)
    {
        using var path = new SKPathBuilder();
        path.MoveTo(0, -outer);
        for (var corner = 1; corner < 2 * points; corner++)
        {
            var (sin, cos) = MathF.SinCos(corner * MathF.PI / points);
            var radius = corner % 2 == 0 ? outer : inner;
            path.LineTo(sin * radius, -cos * radius);
        }
        path.Close();
        return path.Detach();
    }

    /// <summary>Fills a shape that is grown by a margin, which rounds its corners.</summary>
    internal static void DrawGrown(SKCanvas canvas, SKPath shape, float margin, SKPaint paint)
    {
        (paint.Style, paint.StrokeJoin, paint.StrokeWidth) = (
            SKPaintStyle.StrokeAndFill,
            SKStrokeJoin.Round,
            2 * margin
        );
        using (paint)
            canvas.DrawPath(shape, paint);
    }

    internal static void DrawSparkle(SKCanvas canvas, SKPoint at, float radius)
    {
        using var sparkle = Star(4, radius, radius * 0.26f);
        sparkle.Offset(at);
        DrawGrown(canvas, sparkle, 0.6f, Drawing.Fill(SKColors.White));
    }

    /// <param name="draw">Draws around 0, 0, at the size that the thing has on the board.</param>
    static Sprite[] InFourSizes(Action<SKCanvas> draw)
    {
        // Away from the board nothing overflows, and the thing fills its picture.
        const int thingSide = 116;
        return
        [
            Picture("home", 128, thingSide),
            Picture("large", 480, thingSide),
            Picture("middle", 200, thingSide),
            Picture("puzzle", Side, Side),
        ];

        Sprite Picture(string use, int size, float shown) => new($"ui_charaicon_{use}", size, size, canvas =>
            {
                canvas.Translate(size / 2f, size / 2f);
                canvas.Scale(size / shown);
                draw(canvas);
            });
    }

    static void DrawGem(SKCanvas canvas, SKColor colour)
    {
        using var hexagon = Star(3, 42, 42);
        hexagon.Transform(SKMatrix.CreateRotationDegrees(30));
        DrawGrown(canvas, hexagon, 13.5f, Drawing.Fill(Gold.Lighter(0.75f)));
        DrawGrown(canvas, hexagon, 11, Drawing.Fill(Gold.Inked(0.7f)));
        DrawGrown(
            canvas,
            hexagon,
            8.5f,
            Drawing.Fill(Drawing.Downwards(Around(46), Gold.Lighter(0.7f), Gold, Gold.Inked(0.2f)))
        );
        DrawGrown(canvas, hexagon, 2, Drawing.Fill(colour.Inked(0.6f)));
        using var stone = Drawing.Fill(
            Drawing.Outwards(Around(44), colour.Lighter(0.7f), colour.Lighter(0.2f), colour.Inked(0.15f))
        );
        canvas.DrawPath(hexagon, stone);
        canvas.DrawShape(
            "M0,0 L-42,0 L-21,-36.4 Z M0,0 L21,-36.4 L42,0 Z M0,0 L21,36.4 H-21 Z",
            Drawing.Fill(SKColors.White.Fade(0.22f))
        );
    }
}
