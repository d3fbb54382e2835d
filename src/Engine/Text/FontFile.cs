using System.Text;
using SkiaSharp;

namespace Engine;

/// <summary>A font on this machine, opened when a character is first looked for in it.</summary>
sealed class FontFile(string path, string weight)
{
    /// <summary>Letters are measured at this size, which keeps their small parts exact.</summary>
    const float Measure = 1000;

    readonly Lazy<SKFont> _font = new(() =>
        new SKFont(FontFiles.Open(path, weight), Measure) { Hinting = SKFontHinting.None, Subpixel = true }
    );

    public void Open() => _ = _font.Value;

    public bool Has(Rune character) => _font.Value.ContainsGlyph(character.Value);

    /// <summary>The form of a character, with its corners rounded off by a share of the letter's size; none if it is missing.</summary>
    public GlyphShape? Shape(Rune character, float roundness)
    {
        var font = _font.Value;
        var glyph = font.GetGlyph(character.Value);
        if (glyph == 0)
            return null;
        var width = font.GetGlyphWidths([glyph])[0] / Measure;
        using var sharp = font.GetGlyphPath(glyph);
        if (sharp is null || sharp.IsEmpty)
            return new GlyphShape(null, width);
        var soft = SoftOutline.Of(sharp, roundness * Measure);
        soft.Transform(SKMatrix.CreateScale(1 / Measure, 1 / Measure));
        return new GlyphShape(soft, width);
    }
}
