using SkiaSharp;
using Studio.Building;

namespace Studio.Pictures;

/// <summary>
/// Letters of jelly for the game's own name: <c>letter NAME SIZE COLOUR "む"</c> draws NAME, and NAME_bg to lie below
/// all letters, so that their outlines run together.
/// </summary>
static class Letters
{
    public static IEnumerable<Sprite> Draw(Line line, Easel easel)
    {
        var name = line.Word("the name");
        var size = (int)line.Number("the size");
        var colour = line.Colour();
        var text = line.Word("the letter");
        yield return new Sprite(name, size, size, canvas => DrawLetter(canvas, text, size, colour));
        yield return new Sprite(name + "_bg", size, size, canvas => DrawBack(canvas, text, size));
    }

    static void DrawLetter(SKCanvas canvas, string text, int size, SKColor colour)
    {
        using var path = PathOf(text, size);
        using var rim = Drawing.Pen(SKColors.White, size * 0.11f);
        canvas.DrawPath(path, rim);
        var candy = Candy.Of(colour);
        using var edge = Drawing.Pen(candy.Edge, size * 0.03f);
        canvas.DrawPath(path, edge);
        using var body = Drawing.Fill(Drawing.Downwards(path.Bounds, candy.Light, candy.Body, candy.Body, candy.Light));
        canvas.DrawPath(path, body);
        canvas.Save();
        canvas.ClipPath(path, antialias: true);
        using var gloss = Drawing.Fill(SKColors.White.Fade(0.3f));
        canvas.DrawOval(size * 0.42f, size * 0.2f, size * 0.5f, size * 0.2f, gloss);
        canvas.Restore();
    }

    static void DrawBack(SKCanvas canvas, string text, int size)
    {
        using var path = PathOf(text, size);
        using var ink = Drawing.Pen(Palette.Rgb(0xa81c5c), size * 0.2f);
        canvas.Translate(0, size * 0.025f);
        canvas.DrawPath(path, ink);
        canvas.Translate(0, -size * 0.025f);
        canvas.DrawPath(path, ink);
    }

    /// <summary>The letter's outline, as large as leaves room for its rims, in the middle.</summary>
    static SKPath PathOf(string text, int size)
    {
        using var path = Fonts.RoundText(text, size);
        var room = size * 0.74f;
        var bounds = path.TightBounds;
        var scale = Math.Min(room / Math.Max(bounds.Width, bounds.Height), 0.86f);
        var place = SKMatrix.CreateScale(scale, scale);
        place.TransX = size / 2f - bounds.MidX * scale;
        place.TransY = size * 0.49f - bounds.MidY * scale;
        var placed = new SKPath();
        path.Transform(place, placed);
        return placed;
    }
}
