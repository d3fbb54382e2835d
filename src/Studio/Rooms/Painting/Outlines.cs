/*
 * Turns a shape element into a Skia path in the drawing's pixels, which the caller must dispose
 * of. The plain geometry comes first, in the element's own units; a stroking brush then replaces
 * it with the area its pen would cover. The brush's matrix is applied last, so stroke widths and
 * dashes grow with the shape's transform.
 */
using SkiaSharp;
using Studio.Pictures;

namespace Studio.Rooms.Painting;

/// <summary>The outlines of SVG's basic shapes.</summary>
static class Outlines
{
    /// <summary>What the element covers, filled or stroked, in the pixels of the whole drawing.</summary>
    public static SKPath Of(SvgElement element, Brush brush)
    {
        var outline = Plain(element);
        if (brush.IsStroke)
        {
            using var middle = outline;
            outline = Stroked(middle, brush);
        }
        outline.Transform(brush.Matrix);
        return outline;
    }

    static SKPath Plain(SvgElement element)
    {
        var (x, y) = (element.Number("x"), element.Number("y"));
        // One value serves three shapes: a corner radius, a circle's r, or an ellipse's rx. With
        // r="10" alone, ry falls back to 10 as well, and the oval's box is 20 by 20.
        var radius = element.Number("rx", element.Number("r"));
        using var path = new SKPathBuilder();
        switch (element.Name)
        {
            case "path":
                return element.ToPath(element.Text("d"));
            case "text":
                return Centred(Fonts.RoundText(element.Content, element.Number("font-size")), x, y);
            case "rect":
                path.AddRoundRect(
                    SKRect.Create(x, y, element.Number("width"), element.Number("height")),
                    radius,
                    radius
                );
                return path.Detach();
            case "circle" or "ellipse":
                var (cx, cy, ry) = (element.Number("cx"), element.Number("cy"), element.Number("ry", radius));
                path.AddOval(new SKRect(cx - radius, cy - ry, cx + radius, cy + ry));
                return path.Detach();
            default:
                throw element.Wrong($"no shape \"{element.Name}\"; there are path, rect, circle, ellipse, text");
        }
    }

    /// <summary>
    /// Moves the path in place so that the middle of its ink, not the start of its baseline, lies
    /// on the point. Ink from 0 to 40 with x = 100 moves by 80.
    /// </summary>
    static SKPath Centred(SKPath path, float x, float y)
    {
        path.Offset(x - path.TightBounds.MidX, y - path.TightBounds.MidY);
        return path;
    }

    static SKPath Stroked(SKPath middle, Brush brush)
    {
        using var pen = Drawing.Pen(brush.Colour, brush.StrokeWidth);
        if (brush.Dashes.Length > 0)
            pen.PathEffect = SKPathEffect.CreateDash(brush.Dashes, 0);
        // The higher resScale asks for finer curves, because the matrix may enlarge the stroke
        // afterwards.
        var stroke = pen.GetFillPath(middle, resScale: 4) ?? new SKPath();
        // Finishes without a line keep the raw stroke. The others are simplified, with a copy as
        // the fallback since the stroke itself is disposed of on return.
        if (!ShapePainter.HasLine(brush.Finish))
            return stroke;
        // A stroke overlaps itself at every bend, and the tinted line would show each overlap.
        using (stroke)
            return stroke.Simplify() ?? new SKPath(stroke);
    }
}
