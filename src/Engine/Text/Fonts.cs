using System.Text;

namespace Engine;

/// <summary>The two weights in which texts are written.</summary>
static class Fonts
{
    static readonly FontOrder Plain = new(["Bold", "SemiBold", "Medium", "Regular"], roundness: 0.06f);
    static readonly FontOrder Heavy = new(["ExtraBold", "Black", "Heavy", "Bold"], roundness: 0.08f);

    /// <summary>Opens the fonts on another thread, so that the first text doesn't stall a frame.</summary>
    public static Task OpenAsync()
    {
        var queue = Display.Queue;
        return Task.Run(() =>
        {
            Plain.Open();
            Heavy.Open();
            queue?.Add(GlyphPage.Current.Texture);
        });
    }

    /// <summary>Whether the game's own font has a character. What another font of this machine fills in, a player's may lack.</summary>
    public static bool HasOwnGlyph(Rune character, bool bold) => (bold ? Heavy : Plain).IsInFirstFont(character);

    public static GlyphShape Shape(Rune character, bool bold) => (bold ? Heavy : Plain).Shape(character);
}
