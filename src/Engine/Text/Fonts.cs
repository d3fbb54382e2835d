using System.Text;

namespace Engine;

/// <summary>The two weights in which texts are written.</summary>
static class Fonts
{
    static readonly FontOrder Plain = new(["-bold", "-semibold", "-medium", "-regular"], roundness: 0.06f);
    static readonly FontOrder Heavy = new(["-extrabold", "-black", "-heavy", "-bold"], roundness: 0.08f);

    public static GlyphShape Shape(Rune character, bool bold) => (bold ? Heavy : Plain).Shape(character);
}
