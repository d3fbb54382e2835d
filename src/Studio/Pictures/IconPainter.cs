using SkiaSharp;

namespace Studio.Pictures;

/// <summary>Gives the flat drawings of "content/icons" their line, their light and their shade.</summary>
static class IconPainter
{
    /// <summary>Widths in hundredths of an icon's side.</summary>
    const float Line = 3.8f;
    const float WhiteLine = 6;
    const float Halo = 5;

    static readonly SKRect Whole = SKRect.Create(Easel.IconSize, Easel.IconSize);

    /// <summary>An icon with an ink line around it.</summary>
    public static void Draw(SKCanvas canvas, SKPicture icon, SKRect box, SKColor ink) => DrawIn(canvas, box, () =>
        {
            canvas.DrawLower(1.5f, () => canvas.DrawSilhouette(icon, Line, ink));
            canvas.DrawSilhouette(icon, Line, ink);
            DrawRounded(canvas, icon);
        });

    /// <summary>
    /// An icon that stands out on any colour, its own too: a white sign is outlined as a caption is, and a coloured
    /// drawing gets a white halo around its line.
    /// </summary>
    public static void DrawOnColour(SKCanvas canvas, SKPicture icon, SKRect box, SKColor ink)
    {
        var isWhite = IsWhite(icon);
        var (width, colour) = isWhite ? (WhiteLine, ink) : (Line + Halo, SKColors.White);
        DrawIn(canvas, box, () =>
        {
            canvas.DrawFading(isWhite ? 1 : 0.55f, () =>
                canvas.DrawLower(4, () => canvas.DrawSilhouette(icon, width, ink))
            );
            canvas.DrawSilhouette(icon, width, colour);
            if (isWhite)
                canvas.DrawPicture(icon);
        });
        if (!isWhite)
            Draw(canvas, icon, box, Palette.Ink);
    }

    /// <summary>Whether a drawing is a plain sign, such as an arrow, without colours of its own.</summary>
    public static bool IsWhite(SKPicture icon)
    {
        const int side = 25;
        using var bitmap = new SKBitmap(side, side);
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.White);
        canvas.Scale((float)side / Easel.IconSize);
        canvas.DrawPicture(icon);
        return bitmap.Pixels.All(static pixel => pixel.Red + pixel.Green + pixel.Blue > 3 * 250);
    }

    static void DrawIn(SKCanvas canvas, SKRect box, Action draw)
    {
        canvas.Save();
        canvas.Translate(box.Left, box.Top);
        canvas.Scale(box.Width / Easel.IconSize);
        draw();
        canvas.Restore();
    }

    /// <summary>The drawing as a rounded thing, lit from the upper left.</summary>
    static void DrawRounded(SKCanvas canvas, SKPicture icon)
    {
        canvas.SaveLayer(Whole, null);
        canvas.DrawPicture(icon);
        // The drawing multiplied by itself is a shade in each of its own colours.
        DrawEdge(canvas, icon, new SKPoint(-5, -11), blur: 5, new SKPaint { BlendMode = SKBlendMode.Multiply });
        DrawEdge(canvas, icon, new SKPoint(-2, -5), blur: 1.5f, Tint(Palette.Rgb(0xb0306a).Fade(0.24f)));
        DrawEdge(canvas, icon, new SKPoint(1.5f, 3.5f), blur: 0.8f, Tint(SKColors.White.Fade(0.55f)));
        canvas.Restore();
    }

    /// <summary>Draws the edge of a drawing that the same drawing, moved aside, doesn't cover.</summary>
    static void DrawEdge(SKCanvas canvas, SKPicture icon, SKPoint aside, float blur, SKPaint paint)
    {
        using (paint)
            canvas.SaveLayer(Whole, paint);
        canvas.DrawPicture(icon);
        using var cut = new SKPaint
        {
            BlendMode = SKBlendMode.DstOut,
            ImageFilter = SKImageFilter.CreateBlur(blur, blur),
        };
        canvas.DrawPicture(icon, aside.X, aside.Y, cut);
        canvas.Restore();
    }

    static SKPaint Tint(SKColor colour) =>
        new()
        {
            BlendMode = SKBlendMode.SrcATop,
            ColorFilter = SKColorFilter.CreateBlendMode(colour, SKBlendMode.SrcIn),
        };
}
