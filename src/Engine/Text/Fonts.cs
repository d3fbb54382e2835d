using System.Text;

namespace Engine;

/// <summary>The two weights in which texts are written.</summary>
static class Fonts
{
    static readonly FontOrder Plain = new(["-bold", "-semibold", "-medium", "-regular"], roundness: 0.06f);
    static readonly FontOrder Heavy = new(["-extrabold", "-black", "-heavy", "-bold"], roundness: 0.08f);

    /// <summary>Does what the first letters would otherwise wait for. May be called on any thread.</summary>
    public static void Open()
    {
        Plain.Open();
        Heavy.Open();
        TextureQueue.Add(GlyphPage.Current.Texture);
    }

    public static GlyphShape Shape(Rune character, bool bold) => (bold ? Heavy : Plain).Shape(character);
}
