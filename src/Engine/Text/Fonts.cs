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
    public static bool HasOwnGlyph(Rune character, bool bold) =>
        Drawn(character) is not null || Weight(bold).IsInFirstFont(OrNarrow(character, bold));

    public static GlyphShape Shape(Rune character, bool bold) =>
        Drawn(character) ?? Weight(bold).Shape(OrNarrow(character, bold));

    /// <summary>The form of a sign that the game draws by itself.</summary>
    static GlyphShape? Drawn(Rune character) =>
        character.Value switch
        {
            '※' => ReferenceMark.Shape,
            '【' => HeavyBracket.Left,
            '】' => HeavyBracket.Right,
            _ => null,
        };

    static FontOrder Weight(bool bold) => bold ? Heavy : Plain;

    /// <summary>A full-width sign that the game's font lacks, such as ＋ or ￥, is written as its narrow twin.</summary>
    static Rune OrNarrow(Rune character, bool bold)
    {
        var narrow = character.Value switch
        {
            >= '！' and <= '～' => new Rune(character.Value - '！' + '!'),
            '￥' => new Rune('¥'),
            _ => character,
        };
        return narrow == character || Weight(bold).IsInFirstFont(character) ? character : narrow;
    }
}
