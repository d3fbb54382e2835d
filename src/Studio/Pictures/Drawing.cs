using SkiaSharp;

namespace Studio.Pictures;

/// <summary>The strokes that all pictures are made of.</summary>
public static class Drawing
{
    /// <summary>Takes the colours out of what can't be used and lets it fade into the cream around it.</summary>
    static readonly float[] Faded =
    [
        0.30f,
        0.26f,
        0.06f,
        0,
        0.34f,
        0.16f,
        0.38f,
        0.06f,
        0,
        0.31f,
        0.16f,
        0.28f,
        0.16f,
        0,
        0.31f,
        0,
        0,
        0,
        0.9f,
        0,
    ];

    public static SKPaint Fill(SKColor colour) => new() { IsAntialias = true, Color = colour };

    public static SKPaint Fill(SKShader shader) => new() { IsAntialias = true, Shader = shader };

    public static SKPaint Pen(SKColor colour, float width) =>
        new()
        {
            IsAntialias = true,
            Style = SKPaintStyle.Stroke,
            StrokeWidth = width,
            StrokeJoin = SKStrokeJoin.Round,
            StrokeCap = SKStrokeCap.Round,
            Color = colour,
        };

    public static SKShader Downwards(SKRect box, params SKColor[] colours) =>
        SKShader.CreateLinearGradient(
            new SKPoint(box.Left, box.Top),
            new SKPoint(box.Left, box.Bottom),
            colours,
            SKShaderTileMode.Clamp
        );

    public static SKShader Outwards(SKRect box, params SKColor[] colours) =>
        SKShader.CreateRadialGradient(
            new SKPoint(box.MidX, box.MidY),
            Math.Min(box.Width, box.Height) / 2,
            colours,
            SKShaderTileMode.Clamp
        );

    public static void DrawRound(this SKCanvas canvas, SKRect box, float radius, SKPaint paint)
    {
        using (paint)
            canvas.DrawRoundRect(box, radius, radius, paint);
    }

    public static void DrawShape(this SKCanvas canvas, string data, SKPaint paint)
    {
        using var path = SKPath.ParseSvgPathData(data);
        using (paint)
            canvas.DrawPath(path, paint);
    }

    public static void DrawShape(this SKCanvas canvas, SKPath path, SKPaint paint)
    {
        using (paint)
            canvas.DrawPath(path, paint);
    }

    public static void DrawRound(this SKCanvas canvas, SKRoundRect shape, SKPaint paint)
    {
        using (paint)
            canvas.DrawRoundRect(shape, paint);
    }

    /// <summary>Lets a paint's edges run out softly, over about twice so many pixels to each side.</summary>
    public static SKPaint Blurred(this SKPaint paint, float sigma)
    {
        paint.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, sigma);
        return paint;
    }

    /// <summary>Draws only what falls within a shape.</summary>
    public static void DrawWithin(this SKCanvas canvas, SKRoundRect shape, Action draw)
    {
        canvas.Save();
        canvas.ClipRoundRect(shape, antialias: true);
        draw();
        canvas.Restore();
    }

    /// <summary>Draws something so many pixels lower.</summary>
    public static void DrawLower(this SKCanvas canvas, float by, Action draw)
    {
        canvas.Save();
        canvas.Translate(0, by);
        draw();
        canvas.Restore();
    }

    /// <summary>Draws something as a whole more or less transparent; 1 is solid.</summary>
    public static void DrawFading(this SKCanvas canvas, float opacity, Action draw)
    {
        if (opacity >= 1)
        {
            draw();
            return;
        }
        using var paint = new SKPaint { Color = SKColors.White.Fade(MathF.Max(opacity, 0)) };
        canvas.SaveLayer(paint);
        draw();
        canvas.Restore();
    }

    /// <summary>Draws something as it looks while it can't be used.</summary>
    public static void DrawFaded(this SKCanvas canvas, Action<SKCanvas> draw)
    {
        using var paint = new SKPaint { ColorFilter = SKColorFilter.CreateColorMatrix(Faded) };
        canvas.SaveLayer(paint);
        draw(canvas);
        canvas.Restore();
    }

    /// <summary>Draws something with a line of even width around its whole shape.</summary>
    public static void DrawOutlined(this SKCanvas canvas, SKPicture picture, float width, SKColor outline)
    {
        canvas.DrawSilhouette(picture, width, outline);
        canvas.DrawPicture(picture);
    }

    /// <summary>Draws the shape of something in one colour, larger by a width all round.</summary>
    public static void DrawSilhouette(this SKCanvas canvas, SKPicture picture, float width, SKColor colour)
    {
        const int steps = 32;
        using var tint = new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(colour, SKBlendMode.SrcIn) };
        canvas.SaveLayer(tint);
        for (var step = 0; step < steps; step++)
        {
            var (sin, cos) = MathF.SinCos(step * MathF.Tau / steps);
            canvas.DrawPicture(picture, cos * width, sin * width);
            // Parts thinner than the width would leave a gap between themselves and their copies.
            if (step % 4 == 0)
                canvas.DrawPicture(picture, cos * width / 2, sin * width / 2);
        }
        canvas.Restore();
    }
}
