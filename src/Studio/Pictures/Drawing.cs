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

    /// <summary>White or coloured letters with a thick, round outline, made smaller where the box is too narrow.</summary>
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
        var lines = text.Split('\n');
        using var font = Fonts.Heavy(size);
        var widest = lines.Max(line => font.MeasureText(line));
        font.Size *= Math.Min(1, box.Width / widest);
        var height = font.Size * 1.12f;
        // Japanese letters fill their square from a little below the line to 0.84 of the size above it.
        var y = box.MidY - (lines.Length - 1) * height / 2 + font.Size * 0.37f;
        using var rim = Pen(outline, font.Size * 0.2f);
        using var soft = Pen(fill, font.Size * 0.035f);
        using var body = Fill(fill);
        foreach (var line in lines)
        {
            using var path = Fonts.RoundText(line, font.Size);
            canvas.Save();
            canvas.Translate(box.MidX - font.MeasureText(line) / 2, y + font.Size * 0.045f);
            canvas.DrawPath(path, rim);
            canvas.Translate(0, -font.Size * 0.045f);
            canvas.DrawPath(path, rim);
            canvas.DrawPath(path, soft);
            canvas.DrawPath(path, body);
            canvas.Restore();
            y += height;
        }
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
        const int steps = 24;
        using var tint = new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(outline, SKBlendMode.SrcIn) };
        for (var step = 0; step < steps; step++)
        {
            var (sin, cos) = MathF.SinCos(step * MathF.Tau / steps);
            canvas.DrawPicture(picture, cos * width, sin * width, tint);
        }
        canvas.DrawPicture(picture);
    }
}
