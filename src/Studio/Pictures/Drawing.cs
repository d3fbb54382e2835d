using SkiaSharp;

namespace Studio.Pictures;

/// <summary>The strokes that all pictures are made of.</summary>
public static class Drawing
{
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
        var lines = text.Split('\n');
        using var font = Fonts.Heavy(size);
        var widest = lines.Max(line => font.MeasureText(line));
        font.Size *= Math.Min(1, box.Width / widest);
        var height = font.Size * 1.12f;
        // Japanese letters fill their square from a little below the line to 0.84 of the size above it.
        var y = box.MidY - (lines.Length - 1) * height / 2 + font.Size * 0.37f;
        using var rim = Pen(outline, font.Size * 0.2f);
        using var soft = Pen(fill, font.Size * 0.025f);
        using var body = Fill(fill);
        foreach (var line in lines)
        {
            canvas.DrawText(line, box.MidX, y + font.Size * 0.045f, SKTextAlign.Center, font, rim);
            canvas.DrawText(line, box.MidX, y, SKTextAlign.Center, font, rim);
            canvas.DrawText(line, box.MidX, y, SKTextAlign.Center, font, soft);
            canvas.DrawText(line, box.MidX, y, SKTextAlign.Center, font, body);
            y += height;
        }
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
