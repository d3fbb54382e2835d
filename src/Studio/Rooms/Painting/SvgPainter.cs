using SkiaSharp;

namespace Studio.Rooms.Painting;

/// <summary>
/// Paints a furniture drawing element by element. It reads the SVG itself instead of handing it to the SVG library,
/// because light and shade are derived from each shape's outline. content/furniture/README.md tells what it knows.
/// </summary>
sealed class SvgPainter(SKCanvas canvas, SvgElement drawing, SvgElement shared)
{
    /// <summary>No drawing nests this deep, unless a part uses itself.</summary>
    const int DeepestNesting = 32;

    int _nesting;

    public void Paint() => Visit(drawing, new Brush(), PaintShape);

    /// <summary>Goes through groups, parts and copies, and hands every shape to <paramref name="use"/>.</summary>
    void Visit(SvgElement element, Brush outer, Action<SvgElement, Brush> use)
    {
        if (element.Name == "defs")
            return;
        if (++_nesting > DeepestNesting)
            throw element.Wrong("a part uses itself");
        foreach (var (place, number) in Copies.Of(element))
        {
            var brush = outer.For(element, place, number);
            if (element.Name == "use")
                Visit(PartFor(element), brush, use);
            else if (element.Name is "svg" or "g" && !element.Has("join"))
                VisitChildren(element, brush, use);
            else
                use(element, brush);
        }
        _nesting--;
    }

    void VisitChildren(SvgElement element, Brush brush, Action<SvgElement, Brush> use)
    {
        foreach (var child in element.Children)
            Visit(child, brush, use);
    }

    SvgElement PartFor(SvgElement use)
    {
        var id = use.Text("href").TrimStart('#');
        return drawing.Find(id) ?? shared.Find(id) ?? throw use.Wrong($"there is no part \"{id}\"");
    }

    void PaintShape(SvgElement element, Brush brush)
    {
        using var outline = OutlineOf(element, brush);
        var forPattern = new Brush
        {
            Matrix = brush.Matrix,
            FillFinish = Finish.Flat,
            Line = brush.Line,
            Copy = brush.Copy,
        };
        var hasPattern = !element.Has("join") && element.Children.Any();
        new ShapePainter(canvas, outline, brush).Paint(
            hasPattern ? () => VisitChildren(element, forPattern, PaintShape) : null
        );
    }

    /// <summary>The outline of a shape, or the one outline around all shapes of a joined group.</summary>
    SKPath OutlineOf(SvgElement element, Brush brush)
    {
        if (!element.Has("join"))
            return Outlines.Of(element, brush);
        var joined = new SKPath();
        VisitChildren(element, brush, (child, own) =>
        {
            using var outline = OutlineOf(child, own);
            using var before = joined;
            joined = before.Op(outline, SKPathOp.Union)
                ?? throw child.Wrong("this shape can't be joined to the others");
        });
        return joined;
    }
}
