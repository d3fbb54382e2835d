using Engine;
using SkiaSharp;

namespace Studio.Pictures;

/// <summary>The typeface of the logo: M PLUS 2, or another one with Japanese letters where that is not installed.</summary>
public static class Fonts
{
    static readonly SKTypeface Black = FontFiles.Open(FileOf("Black"), "Black");

    /// <summary>The logo's weight, and those of labels, in which captions and sentences are baked.</summary>
    static readonly string[] Weights = ["Black", "ExtraBold", "Bold"];

    /// <summary>Changes when captions would be drawn with other fonts.</summary>
    public static string Hash =>
        PackageHash.Of([.. Weights.SelectMany(static weight => File.ReadAllBytes(FileOf(weight)))]);

    public static SKFont Heavy(float size) => new(Black, size) { Edging = SKFontEdging.Antialias, Subpixel = true };

    /// <summary>The outline of words whose corners are as round as all else in the game. It begins at 0, 0 on the line.</summary>
    public static SKPath RoundText(string text, float size)
    {
        using var font = Heavy(size);
        using var sharp = font.GetTextPath(text);
        using var whole = sharp.Simplify() ?? sharp;
        using var paint = new SKPaint { PathEffect = SKPathEffect.CreateCorner(size * 0.07f) };
        return paint.GetFillPath(whole) ?? new SKPath(whole);
    }

    static string FileOf(string weight) =>
        FontFiles.Japanese(weight) ?? throw new FileNotFoundException(FontFiles.NoneJapanese);
}
