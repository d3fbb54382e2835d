using SkiaSharp;

namespace Studio.Pictures;

/// <summary>The layers that buttons, tabs, badges and ribbons are made of. A unit is a pixel of a large button.</summary>
static class Jelly
{
    /// <summary>The widths of the white rim and of the coloured line that parts it from a light ground, in units.</summary>
    const float Rim = 4;
    const float Line = 2.2f;

    public static float UnitOf(float height) => Math.Clamp(height / 108, 0.55f, 1.15f);

    /// <summary>A rounded shape smaller by so much on every side, or larger.</summary>
    public static SKRoundRect Inset(this SKRoundRect shape, float by) =>
        new(SKRect.Inflate(shape.Rect, -by, -by), MathF.Max(0, shape.Radii[0].X - by));

    public static void DrawShadow(this SKCanvas canvas, SKRoundRect shape, float drop, float blur, float opacity = 0.3f)
    {
        var moved = new SKRoundRect(shape);
        moved.Offset(0, drop);
        canvas.DrawRound(moved, Drawing.Fill(Palette.Shadow.Fade(opacity)).Blurred(blur));
    }

    /// <summary>The line and the white rim within a shape. Returns what they leave of it.</summary>
    public static SKRoundRect DrawRim(this SKCanvas canvas, SKRoundRect shape, SKColor line, float unit)
    {
        canvas.DrawRound(shape, Drawing.Fill(line));
        var white = Drawing.Downwards(shape.Rect, SKColors.White, SKColors.White, line.Lighter(0.84f));
        canvas.DrawRound(shape.Inset(Line * unit), Drawing.Fill(white));
        return shape.WithinRim(unit);
    }

    public static SKRoundRect WithinRim(this SKRoundRect shape, float unit) => shape.Inset((Line + Rim) * unit);

    /// <summary>A body that the light shines through: darker along its edge, and aglow at its foot.</summary>
    public static void DrawJelly(this SKCanvas canvas, SKRoundRect shape, Candy candy, float unit)
    {
        var box = shape.Rect;
        canvas.DrawRound(shape, Drawing.Fill(Drawing.Downwards(box, candy.Light, candy.Body, candy.Body, candy.Body)));
        canvas.DrawWithin(shape, () =>
        {
            var glow = shape.Inset(8 * unit);
            using var foot = Drawing.Pen(SKColors.White, 10 * unit).Blurred(3.5f * unit);
            var (clear, light) = (candy.Light.Fade(0), candy.Light.Lighter(0.25f));
            foot.Shader = Drawing.Downwards(box, clear, clear, clear, light);
            canvas.DrawRoundRect(glow, foot);
            canvas.DrawRound(shape, Drawing.Pen(candy.Deep.Fade(0.85f), 5 * unit).Blurred(1.8f * unit));
        });
    }

    /// <summary>The window's reflection on a body. It follows the body's outline at a distance, so it never meets the rim.</summary>
    public static void DrawGloss(this SKCanvas canvas, SKRoundRect shape, float unit, float strength = 1)
    {
        var inner = shape.Inset(4.5f * unit);
        var height = MathF.Min(inner.Height * 0.44f, 40 * unit);
        var aside = inner.Radii[0].X * 0.14f;
        var band = new SKRect(
            inner.Rect.Left + aside,
            inner.Rect.Top - height,
            inner.Rect.Right - aside,
            inner.Rect.Top + height
        );
        var white = SKColors.White.Fade(strength);
        var fading = Drawing.Downwards(band with { Top = inner.Rect.Top }, white.Fade(0.6f), white.Fade(0.1f));
        canvas.DrawWithin(inner, () => canvas.DrawRound(band, height * 0.55f, Drawing.Fill(fading)));
    }

    /// <summary>The sun's reflection: a short stroke and a dot, in the upper left corner.</summary>
    public static void DrawGlint(this SKCanvas canvas, SKRoundRect shape, float unit)
    {
        var way = shape.Inset(9 * unit);
        var diameter = 2 * MathF.Max(way.Radii[0].X, 8 * unit);
        var corner = SKRect.Create(way.Rect.Left, way.Rect.Top, diameter, diameter);
        using var pen = Drawing.Pen(SKColors.White.Fade(0.95f), 4.6f * unit);
        canvas.DrawArc(corner, 222, 34, useCenter: false, pen);
        canvas.DrawArc(corner, 222 - 1000 * unit / diameter, 0.5f, useCenter: false, pen);
    }

    /// <summary>A hollow: its upper edge casts a shadow into it.</summary>
    public static void DrawHollow(this SKCanvas canvas, SKRoundRect shape, SKColor colour, float depth)
    {
        canvas.DrawRound(shape, Drawing.Fill(colour));
        var edge = shape.Inset(-depth);
        edge.Offset(0, depth * 0.7f);
        var shade = colour.Inked(0.4f).Fade(0.5f);
        canvas.DrawWithin(shape, () => canvas.DrawRound(edge, Drawing.Pen(shade, depth * 2.2f).Blurred(depth * 0.6f)));
    }
}
