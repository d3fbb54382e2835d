using SkiaSharp;

namespace Engine;

/// <summary>The brackets 【 and 】, as around a speaker's name. The game's font lacks them, so they are drawn here.</summary>
static class HeavyBracket
{
    // In letter sizes. The back is straight. Between the tips, the bracket narrows to its waist.
    const float Top = -0.8f;
    const float Bottom = 0.06f;
    const float Back = 0.58f;
    const float Tip = 0.86f;
    const float Waist = 0.1f;

    public static GlyphShape Left { get; } = Draw(SKMatrix.Identity);

    public static GlyphShape Right { get; } = Draw(SKMatrix.CreateScale(-1, 1, 0.5f, 0));

    static GlyphShape Draw(SKMatrix turn)
    {
        using var bracket = new SKPathBuilder();
        bracket.MoveTo(Back, Top);
        bracket.LineTo(Tip, Top);
        bracket.QuadTo(2 * (Back + Waist) - Tip, (Top + Bottom) / 2, Tip, Bottom);
        bracket.LineTo(Back, Bottom);
        bracket.Close();
        var outline = bracket.Detach();
        outline.Transform(turn);
        return new GlyphShape(outline, width: 1);
    }
}
