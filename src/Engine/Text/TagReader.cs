using System.Text;

namespace Engine;

/// <summary>Reads a text into letters. Tags fall away and change the look of what stands between them.</summary>
static class TagReader
{
    static readonly GlyphShape Nothing = new(null, 0);
    static readonly Rune LineBreak = new('\n');
    static readonly Stack<LetterStyle> Outer = [];

    public static void Read(ReadOnlySpan<char> text, LetterStyle style, bool hasTags, List<Letter> letters)
    {
        letters.Clear();
        Outer.Clear();
        while (text.Length > 0)
        {
            if (hasTags && text[0] == '<' && TakeTag(text, ref style) is var length and > 0)
            {
                text = text[length..];
                continue;
            }
            Rune.DecodeFromUtf16(text, out var character, out var used);
            text = text[used..];
            if (character == LineBreak)
                letters.Add(new Letter(character, Nothing, style));
            else if (IsVisible(character))
                letters.Add(new Letter(character, Fonts.Shape(character, style.Bold), style));
        }
    }

    /// <summary>The length of the tag that the text begins with, or 0 if it is just a bracket.</summary>
    static int TakeTag(ReadOnlySpan<char> text, ref LetterStyle style)
    {
        var end = text.IndexOf('>');
        if (end < 0)
            return 0;
        var tag = text[1..end];
        if (tag is "/b" or "/i" or "/size" or "/color" or "/link")
        {
            if (Outer.TryPop(out var outer))
                style = outer;
            return end + 1;
        }
        if (style.With(tag) is not { } inner)
            return 0;
        Outer.Push(style);
        style = inner;
        return end + 1;
    }

    /// <summary>Whether a character has a place of its own in a label.</summary>
    public static bool IsLetter(Rune character) => character == LineBreak || IsVisible(character);

    /// <summary>Leaves out control characters and the marks that only choose between forms of the letter before.</summary>
    static bool IsVisible(Rune character) =>
        !Rune.IsControl(character) && character.Value is not (>= 0xFE00 and <= 0xFE0F or 0x200B or 0x200D or 0xFEFF);
}
