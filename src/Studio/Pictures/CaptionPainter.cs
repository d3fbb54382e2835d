using Engine;
using SkiaSharp;

namespace Studio.Pictures;

/// <summary>Writes on pictures, with the letters and the line that labels have. It refuses what couldn't be read.</summary>
public static class CaptionPainter
{
    /// <summary>In a narrow box letters get this much narrower before they get smaller.</summary>
    const float Narrowest = 0.84f;

    /// <summary>From one line to the next, and from the middle of Japanese letters to their baseline, in letter sizes.</summary>
    public const float LineHeight = 1.14f;
    const float Baseline = 0.35f;

    /// <summary>The length of the longest line, without the line around it.</summary>
    public static float WidthOf(string text, float size) =>
        text.Split('\n').Max(static line => Lettering.WidthOf(line, bold: true)) * size;

    /// <summary>Letters with a thick, round outline, in the middle of a box.</summary>
    public static void DrawCaption(
        this SKCanvas canvas,
        string text,
        SKRect box,
        float size,
        SKColor fill,
        SKColor outline
    )
    {
        if (text == "")
            return;
        CheckContrast(text, fill, outline);
        using var letters = Lay(text, box, ref size);
        DrawOutline(canvas, letters, size * Lettering.Outline, size * Lettering.Drop, outline);
        canvas.DrawShape(letters, Drawing.Fill(fill));
    }

    /// <summary>A caption that is called out: icing on thick candy, with a white rim that parts it from any ground.</summary>
    public static void DrawCall(this SKCanvas canvas, string text, SKRect box, float size, Candy candy)
    {
        using var letters = Lay(text, box, ref size);
        var depth = size * 0.09f;
        using (var shadow = Drawing.Pen(Palette.Shadow.Fade(0.35f), size * 0.46f).Blurred(size * 0.03f))
            canvas.DrawLower(depth + size * 0.03f, () => canvas.DrawPath(letters, shadow));
        DrawOutline(canvas, letters, size * 0.24f, depth, SKColors.White);
        DrawOutline(canvas, letters, size * 0.185f, depth, candy.Edge);
        DrawSolid(canvas, letters, size * 0.185f, Drawing.Fill(candy.Edge));
        DrawSolid(
            canvas,
            letters,
            size * 0.165f,
            Drawing.Fill(Drawing.Downwards(letters.Bounds, candy.Light, candy.Body, candy.Body))
        );
        DrawIcing(canvas, letters, size * 0.055f, size * 0.03f, candy);
    }

    /// <summary>A digit that stands beside others, and so has no rim to cover them with.</summary>
    public static void DrawDigit(this SKCanvas canvas, string text, SKRect box, float size, Candy candy)
    {
        using var letters = Lay(text, box, ref size);
        DrawIcing(canvas, letters, size * Lettering.Outline, size * Lettering.Drop, candy);
    }

    static void DrawIcing(SKCanvas canvas, SKPath letters, float line, float drop, Candy candy)
    {
        DrawOutline(canvas, letters, line, drop, candy.Ink);
        var (white, foot) = (SKColors.White, candy.Light.Lighter(0.35f));
        canvas.DrawShape(letters, Drawing.Fill(Drawing.Downwards(letters.Bounds, white, white, foot)));
    }

    static void DrawOutline(SKCanvas canvas, SKPath letters, float width, float drop, SKColor colour)
    {
        using var pen = Drawing.Pen(colour, 2 * width);
        pen.Style = SKPaintStyle.StrokeAndFill;
        canvas.DrawLower(drop, () => canvas.DrawPath(letters, pen));
        canvas.DrawPath(letters, pen);
    }

    /// <summary>Fills the letters, fattened by a width, and the holes that they then enclose: these would show as specks.</summary>
    static void DrawSolid(SKCanvas canvas, SKPath letters, float width, SKPaint paint)
    {
        using var pen = Drawing.Pen(SKColors.White, 2 * width);
        using var fat = pen.GetFillPath(letters) ?? new SKPath();
        using var whole = fat.Simplify() ?? new SKPath(fat);
        using var contours = new SKPathMeasure(whole);
        using (paint)
        {
            do
            {
                using var contour = contours.GetSegment(0, contours.Length, startWithMoveTo: true) ?? new SKPath();
                canvas.DrawPath(contour, paint);
            } while (contours.NextContour());
        }
    }

    /// <summary>The letters at their places, and the size at which they fit.</summary>
    static SKPath Lay(string text, SKRect box, ref float size)
    {
        var fit = MathF.Min(1, box.Width / WidthOf(text, size));
        var narrow = MathF.Max(fit, Narrowest);
        size *= fit / narrow;
        if (size < Lettering.MinSize)
            throw new UnreadableException(
                $"\"{text}\" comes out {size:0.#} pixels high; it needs {Lettering.MinSize} to be read"
            );
        using var letters = new SKPathBuilder();
        var lines = text.Split('\n');
        var y = box.MidY + size * (Baseline - (lines.Length - 1) * LineHeight / 2);
        foreach (var line in lines)
        {
            using var path = Lettering.PathOf(line, size, bold: true);
            letters.AddPath(
                path,
                SKMatrix.CreateScaleTranslation(narrow, 1, box.MidX - WidthOf(line, size) * narrow / 2, y)
            );
            y += size * LineHeight;
        }
        return letters.Detach();
    }

    static void CheckContrast(string text, SKColor fill, SKColor outline)
    {
        if (fill.ContrastTo(outline) is var contrast and < Lettering.MinContrast)
            throw new UnreadableException(
                $"\"{text}\" has a contrast of {contrast:0.0} to its outline; it needs {Lettering.MinContrast} to be read"
            );
    }
}
