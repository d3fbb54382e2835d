using System.Text;
using SkiaSharp;

namespace Engine;

/// <summary>A font on this machine, opened when a character is first looked for in it.</summary>
sealed class FontFile(string path)
{
    /// <summary>Letters are measured at this size, which keeps their small parts exact.</summary>
    const float Measure = 1000;

    SKFont? _font;

    public string Path { get; } = path;

    /// <summary>The form of a character, with its corners rounded off by a share of the letter's size; none if it is missing.</summary>
    public GlyphShape? Shape(Rune character, float roundness)
    {
        _font ??= new SKFont(SKTypeface.FromFile(Path), Measure) { Hinting = SKFontHinting.None, Subpixel = true };
        var glyph = _font.GetGlyph(character.Value);
        if (glyph == 0)
            return null;
        var width = _font.GetGlyphWidths([glyph])[0] / Measure;
        using var sharp = _font.GetGlyphPath(glyph);
        if (sharp is null || sharp.IsEmpty)
            return new GlyphShape(null, width);
        var soft = SoftOutline.Of(sharp, roundness * Measure);
        soft.Transform(SKMatrix.CreateScale(1 / Measure, 1 / Measure));
        return new GlyphShape(soft, width);
    }
}
