using SkiaSharp;

namespace Studio.Pictures;

/// <summary>The typeface of all captions: M PLUS 2, or the system's own where that is not installed.</summary>
public static class Fonts
{
    const string Family = "M PLUS 2";

    static readonly SKTypeface Black = Find(SKFontStyleWeight.Black);

    public static SKFont Heavy(float size) => new(Black, size) { Edging = SKFontEdging.Antialias, Subpixel = true };

    static SKTypeface Find(SKFontStyleWeight weight)
    {
        var style = new SKFontStyle(weight, SKFontStyleWidth.Normal, SKFontStyleSlant.Upright);
        var found = SKFontManager.Default.MatchFamily(Family, style);
        return found ?? SKFontManager.Default.MatchCharacter(null, style, null, 'あ') ?? SKTypeface.Default;
    }
}
