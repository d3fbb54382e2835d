/*
 * Paints one outline in layers whose order matters. Finishes listed in Unlined stop after one
 * blended fill and the pattern; the others get a cast shadow, a fill, then pattern and edge
 * shading clipped to the outline, and the line on top. Sizes follow from Thickness and tones from
 * Colour, so a shape needs only its brush. The outline is borrowed and must not change in the
 * meantime, as its box is measured once.
 */
using SkiaSharp;
using Studio.Pictures;

namespace Studio.Rooms.Painting;

/// <summary>
/// Paints one shape of a drawing, and derives from its plain colour what all furniture shares: light from the upper
/// left, a shade, a shadow on what lies below, and a line in a darker tone of the same hue.
/// </summary>
sealed class ShapePainter(SKCanvas canvas, SKPath outline, Brush brush)
{
    public static readonly SKColor Shadow = Palette.Rgb(0x3d1c3f);

    /// <summary>
    /// Being listed here also decides HasLine, and with it whether a stroke's outline is
    /// simplified. For Hole only the alpha of the fill counts, not its colour.
    /// </summary>
    static readonly Dictionary<Finish, SKBlendMode> Unlined = new()
    {
        [Finish.Flat] = SKBlendMode.SrcOver,
        [Finish.Shade] = SKBlendMode.Multiply,
        [Finish.Light] = SKBlendMode.Screen,
        [Finish.Hole] = SKBlendMode.DstOut,
    };

    /// <summary>
    /// Tight bounds leave out the control points of curves, which could otherwise enlarge the box
    /// that thickness and gradients are measured by.
    /// </summary>
    readonly SKRect _box = outline.TightBounds;

    /// <summary>
    /// With a gradient, shades and line are derived from the midpoint between its first and last
    /// colours; stops between them have no say.
    /// </summary>
    SKColor Colour => brush.Gradient.Count > 0 ? brush.Colour.Mix(brush.Gradient[^1], 0.5f) : brush.Colour;

    /// <summary>How thick the thing is, in pixels: line, shade and highlight grow with it.</summary>
    float Thickness => brush.IsStroke ? brush.Matrix.MapRadius(brush.StrokeWidth) : MathF.Min(_box.Width, _box.Height);

    /// <summary>
    /// A thickness of 40 gives 2.6 pixels. The limits take hold below about 6 and above about 57.
    /// </summary>
    float LineWidth => Math.Clamp(1.2f + Thickness * 0.035f, 1.4f, 3.2f);

    public static bool HasLine(Finish finish) => !Unlined.ContainsKey(finish);

    /// <summary>Paints the shape. Its pattern is cut to the outline and lies under light and shade.</summary>
    public void Paint(Action? pattern)
    {
        if (Unlined.TryGetValue(brush.Finish, out var blend))
        {
            Fill(PlainFill(), blend, brush.Opacity);
            if (pattern is not null)
                Inside(pattern);
            return;
        }
        // The shadow has to come before the fill, which then covers the part of it that lies under
        // the shape.
        if (brush.Finish is not (Finish.Hollow or Finish.Lined))
            CastShadow();
        Fill(brush.Gradient.Count > 0 ? PlainFill() : LitFill(), SKBlendMode.SrcOver, brush.Opacity);
        Inside(() =>
        {
            pattern?.Invoke();
            ShadeEdges();
        });
        // Drawn outside the clip, because half of the line's width lies beyond the outline. A
        // larger brush.Line darkens it, and zero leaves it out.
        using var line = Drawing.Pen(Colour.Shaded(0.55f * brush.Line).WithAlpha(255), LineWidth);
        if (brush.Line > 0)
            canvas.DrawPath(outline, line);
    }

    void Fill(SKShader shader, SKBlendMode blend, float opacity)
    {
        // The shader supplies the colour, so the white paint only carries the opacity in its
        // alpha. The shader is disposed of here, and callers pass a fresh one.
        using var paint = Blurred(SKColors.White.Fade(opacity), brush.Blur);
        using (shader)
        {
            (paint.Shader, paint.BlendMode) = (shader, blend);
            canvas.DrawPath(outline, paint);
        }
    }

    SKShader PlainFill() =>
        brush.Gradient.Count > 0
            ? Drawing.Downwards(_box, [brush.Colour, .. brush.Gradient])
            : SKShader.CreateColor(brush.Colour);

    /// <summary>
    /// Used only without a gradient, so Colour is the brush's own colour here. In a box of 100 by
    /// 60 the radial light sits at 34, 14.4 from the corner and reaches 85 pixels.
    /// </summary>
    SKShader LitFill() =>
        brush.Finish switch
        {
            Finish.Solid => Drawing.Downwards(_box, Colour.Sunlit(0.14f), Colour, Colour.Shaded(0.06f)),
            Finish.Soft or Finish.Gloss => SKShader.CreateRadialGradient(
                Within(0.34f, 0.24f),
                MathF.Max(_box.Width, _box.Height) * 0.85f,
                [Colour.Sunlit(0.3f), Colour, Colour.Shaded(0.12f)],
                SKShaderTileMode.Clamp
            ),
            Finish.Metal => SKShader.CreateLinearGradient(
                Within(0.1f, 0),
                Within(0.9f, 1),
                [Colour, Colour.Sunlit(0.7f), Colour, Colour.Shaded(0.2f), Colour.Sunlit(0.3f), Colour.Shaded(0.16f)],
                SKShaderTileMode.Clamp
            ),
            _ => PlainFill(),
        };

    /// <summary>Gives the shape its body by shading and lighting its edges.</summary>
    void ShadeEdges()
    {
        // The limits are reached at thicknesses of about 13 and 80; a thickness of 40 gives 6.
        var depth = Math.Clamp(Thickness * 0.15f, 2, 12);
        if (brush.Finish == Finish.Hollow)
            DrawEdge(depth, Colour.Shaded(0.7f).Fade(0.42f), blur: depth * 0.35f);
        if (brush.Finish is Finish.Hollow or Finish.Lined)
            return;
        var isRound = brush.Finish is Finish.Soft or Finish.Gloss;
        DrawEdge(
            isRound ? -depth * 1.4f : -depth * 0.7f,
            Colour.Shaded(0.42f).Fade(0.36f),
            isRound ? depth * 0.25f : 0
        );
        // The line painted later covers half its width inside the outline, so the light band is
        // widened by that much to stay visible. At a thickness of 40 it is 1.3 + 1.8 = 3.1 wide.
        DrawEdge(LineWidth / 2 + depth * 0.3f, Colour.Sunlit(0.7f).Fade(isRound ? 0.5f : 0.7f), isRound ? 1 : 0);
        if (brush.Finish == Finish.Gloss && !brush.IsStroke)
            DrawShine();
    }

    /// <summary>Colours a band of this width along the upper left edge; a negative width is the lower right.</summary>
    void DrawEdge(float width, SKColor colour, float blur)
    {
        // The inverse fill covers everything outside a shifted copy of the outline, and the clip
        // set by Inside leaves only the band that the copy has uncovered. Without that clip it
        // would flood the canvas. A width of 4 moves the copy 3 right and 4 down, which bares the
        // upper left; even-odd outlines keep their holes.
        using var around = new SKPath(outline);
        around.Offset(width * 0.75f, width);
        around.FillType =
            outline.FillType == SKPathFillType.EvenOdd ? SKPathFillType.InverseEvenOdd : SKPathFillType.InverseWinding;
        using var paint = Blurred(colour.Fade(brush.Opacity), blur);
        canvas.DrawPath(around, paint);
    }

    /// <summary>A streak of light that follows the outline, a little inside it, where it faces the upper left.</summary>
    void DrawShine()
    {
        const int steps = 60;
        const int reach = 3;
        using var measure = new SKPathMeasure(outline, forceClosed: true);
        var inset = Math.Clamp(Thickness * 0.19f, 3, 17);
        // Scaling about the middle brings each side of the box in by the inset: a square of 100
        // has an inset of 17 and shrinks to 66.
        var shrink = SKMatrix.CreateScale(
            1 - 2 * inset / _box.Width,
            1 - 2 * inset / _box.Height,
            _box.MidX,
            _box.MidY
        );
        // Wraps around the closed outline, so step -3 is step 57 and a streak may run across the
        // starting point.
        SKPoint At(int step) => shrink.MapPoint(measure.GetPosition(measure.Length * ((step + steps) % steps) / steps));
        // Finds the sample farthest to the upper left, with height counting more than x. The box's
        // own position adds the same to every sum and so changes nothing.
        var brightest = Enumerable.Range(0, steps).MinBy(i => At(i).X / _box.Width * 0.8f + At(i).Y / _box.Height);
        using var streak = new SKPathBuilder();
        // Seven neighbouring points span six of the sixty steps, a tenth of the way round.
        streak.AddPoly([.. Enumerable.Range(brightest - reach, 2 * reach + 1).Select(At)], close: false);
        using var path = streak.Detach();
        using var pen = Drawing.Pen(SKColors.White.Fade(0.72f), Math.Clamp(Thickness * 0.1f, 1.8f, 7));
        canvas.DrawPath(path, pen);
    }

    /// <summary>
    /// SrcATop keeps the shadow on what is already painted, so none falls on transparent canvas. A
    /// thickness of 40 gives a distance of 4, thus a shift of 2.4 right and 5 down.
    /// </summary>
    void CastShadow()
    {
        var distance = Math.Clamp(Thickness * 0.1f, 1.5f, 6);
        using var paint = Blurred(Shadow.Fade(0.26f * brush.Opacity), distance * 0.6f);
        paint.BlendMode = SKBlendMode.SrcATop;
        canvas.Save();
        canvas.Translate(distance * 0.6f, distance + 1);
        canvas.DrawPath(outline, paint);
        canvas.Restore();
    }

    void Inside(Action paint)
    {
        canvas.Save();
        canvas.ClipPath(outline, antialias: true);
        paint();
        canvas.Restore();
    }

    SKPoint Within(float x, float y) => new(_box.Left + _box.Width * x, _box.Top + _box.Height * y);

    /// <summary>
    /// Without blur no filter is set and edges stay sharp. The caller disposes of the paint.
    /// </summary>
    public static SKPaint Blurred(SKColor colour, float blur)
    {
        var paint = Drawing.Fill(colour);
        if (blur > 0)
            paint.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur);
        return paint;
    }
}
