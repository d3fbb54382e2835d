using System.Text;

namespace Engine;

/// <summary>One character of a text, with the look that the tags around it give it.</summary>
/// <param name="Color">A colour of its own instead of the whole text's.</param>
readonly record struct Letter(Rune Character, GlyphShape Shape, float Size, bool Italic, Color? Color)
{
    public float Width => Shape.Width * Size;
}
