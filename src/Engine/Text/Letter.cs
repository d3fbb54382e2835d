using System.Text;

namespace Engine;

/// <summary>One character of a text, with the look that the tags around it give it.</summary>
readonly record struct Letter(Rune Character, GlyphShape Shape, LetterStyle Style)
{
    public float Size => Style.Size;

    public bool IsLineBreak => Character.Value == '\n';
}
