using SkiaSharp;

namespace Engine;

/// <summary>The sign ※, with which a Japanese footnote begins. The game's font lacks it, so it is drawn here.</summary>
static class ReferenceMark
{
    // In letter sizes, for the mark standing upright as a plus; the bars reach this far to either side of its middle.
    const float Middle = -0.37f;
    const float Arm = 0.47f;
    const float Thickness = 0.05f;
    const float DotDistance = 0.21f;
    const float DotRadius = 0.085f;

    public static GlyphShape Shape { get; } = Draw();

    static GlyphShape Draw()
    {
        using var mark = new SKPathBuilder();
        mark.AddRoundRect(new SKRect(-Arm, -Thickness, Arm, Thickness), Thickness, Thickness);
        mark.AddRoundRect(new SKRect(-Thickness, -Arm, Thickness, Arm), Thickness, Thickness);
        foreach (var (x, y) in ((int, int)[])[(1, 1), (1, -1), (-1, 1), (-1, -1)])
            mark.AddCircle(x * DotDistance, y * DotDistance, DotRadius);
        var outline = mark.Detach();
        outline.Transform(SKMatrix.CreateRotationDegrees(45).PostConcat(SKMatrix.CreateTranslation(0.5f, Middle)));
        return new GlyphShape(outline, width: 1);
    }
}
