using SkiaSharp;

namespace Engine;

/// <summary>The one recipe for captions, by which labels write them and the studio bakes them into pictures.</summary>
public static class Lettering
{
    /// <summary>The thickness of the line around the letters, in letter sizes.</summary>
    public const float Outline = 0.125f;

    /// <summary>How far the line is drawn again below itself, in letter sizes. It lifts the letters off their ground.</summary>
    public const float Drop = 0.065f;

    /// <summary>The smallest letters that can still be read in a window of half the size.</summary>
    public const float MinSize = 18;

    /// <summary>The least <see cref="Color.ContrastTo"/> between letters and what lies right around them.</summary>
    public const float MinContrast = 4.5f;

    /// <summary>The studio draws on many threads, and the fonts' tables are made for one.</summary>
    static readonly Lock Turn = new();

    /// <summary>The length of one line of letters, in letter sizes.</summary>
    public static float WidthOf(string line, bool bold)
    {
        lock (Turn)
            return line.EnumerateRunes().Sum(letter => Fonts.Shape(letter, bold).Width);
    }

    /// <summary>One line of letters as a label has them. It begins at 0, 0 on the baseline; y grows downwards.</summary>
    public static SKPath PathOf(string line, float size, bool bold)
    {
        using var letters = new SKPathBuilder();
        var x = 0f;
        lock (Turn)
        {
            foreach (var letter in line.EnumerateRunes())
            {
                var shape = Fonts.Shape(letter, bold);
                if (shape.Outline is { } outline)
                    letters.AddPath(outline, SKMatrix.CreateScaleTranslation(size, size, x, 0));
                x += shape.Width * size;
            }
        }
        return letters.Detach();
    }
}
