using SkiaSharp;
using Studio.Building;

namespace Studio.Pictures;

/// <summary>The colours that all pictures share, and how one becomes a light, a shade or an outline.</summary>
public static class Palette
{
    public static readonly SKColor Ink = Rgb(0x5a3b52);
    public static readonly SKColor Cream = Rgb(0xfff8ec);
    static readonly SKColor Faded = Rgb(0xd9cbc8);

    /// <summary>What things cast on the ground behind them: a violet, since a grey would dull every colour below it.</summary>
    public static readonly SKColor Shadow = Rgb(0x4a1450);

    static readonly Dictionary<string, SKColor> Named = new()
    {
        ["rose"] = Rgb(0xf25f87),
        ["pink"] = Rgb(0xff8fab),
        ["mint"] = Rgb(0x7fd8be),
        ["lemon"] = Rgb(0xffd766),
        ["sky"] = Rgb(0x8ecbff),
        ["lilac"] = Rgb(0xb79cf2),
        ["orange"] = Rgb(0xffab5e),
        ["red"] = Rgb(0xff7272),
        ["cyan"] = Rgb(0x7adbe6),
        ["wood"] = Rgb(0xe9bf8f),
        ["cream"] = Cream,
        ["white"] = SKColors.White,
        ["grey"] = Faded,
        ["ink"] = Ink,
    };

    /// <summary>A button's colour says what it does, the same on every screen.</summary>
    static readonly Dictionary<string, SKColor> Meanings = new()
    {
        ["go"] = Named["rose"],
        ["back"] = Named["sky"],
        ["spend"] = Rgb(0xffcd5a),
        ["look"] = Named["lilac"],
        ["on"] = Named["mint"],
        ["off"] = Rgb(0xb5a6b8),
    };

    /// <summary>The colour of the meaning that is the line's next word.</summary>
    public static SKColor Meaning(this Line line) => line.Choose("meaning", line.Word("the meaning"), Meanings);

    /// <summary>The line's next word as a colour.</summary>
    public static SKColor Colour(this Line line) => line.Colour(line.Word("the colour"));

    /// <summary>A colour as #rrggbb, or by its name among a drawing's own colours or here.</summary>
    public static SKColor Colour(this Line line, string word, IReadOnlyDictionary<string, SKColor>? own = null)
    {
        if (
            own?.TryGetValue(word, out var colour) == true
            || word.StartsWith('#') && SKColor.TryParse(word, out colour)
        )
            return colour;
        return line.Choose("colour", word, Named);
    }

    public static SKColor Rgb(int colour) => new(0xff000000 | (uint)colour);

    public static SKColor Mix(this SKColor colour, SKColor other, float share) =>
        new(
            Between(colour.Red, other.Red, share),
            Between(colour.Green, other.Green, share),
            Between(colour.Blue, other.Blue, share),
            Between(colour.Alpha, other.Alpha, share)
        );

    public static SKColor Lighter(this SKColor colour, float share) => colour.Mix(SKColors.White, share);

    /// <summary>A darker tone of the same hue, for outlines and shades. At a share of 1 it is as dark as the ink.</summary>
    public static SKColor Inked(this SKColor colour, float share = 0.62f) => Shades.Darken(colour, share);

    /// <inheritdoc cref="Engine.Color.ContrastTo"/>
    public static float ContrastTo(this SKColor colour, SKColor other) =>
        ((Engine.Color)colour.ToColor32()).ContrastTo(other.ToColor32());

    public static Engine.Color32 ToColor32(this SKColor colour) => new(colour.Red, colour.Green, colour.Blue);

    public static SKColor Fade(this SKColor colour, float opacity) => colour.WithAlpha((byte)(colour.Alpha * opacity));

    static byte Between(byte from, byte to, float share) => (byte)MathF.Round(from + (to - from) * share);
}
