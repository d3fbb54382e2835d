using SkiaSharp;
using Studio.Building;

namespace Studio.Pictures;

/// <summary>Words and digits as pictures.</summary>
static class Captions
{
    /// <summary>How much of a picture's height its letters have; the rest is for their outline.</summary>
    const float TextShare = 0.72f;
    const float CallShare = 0.6f;

    /// <summary><c>text NAME HEIGHT COLOUR "..." [fill=white]</c>: a caption in that colour's ink.</summary>
    public static IEnumerable<Sprite> Draw(Line line, Easel easel)
    {
        var name = line.Word("the name");
        var size = line.Number("the height") * TextShare;
        var candy = Candy.Of(line.Colour());
        var text = line.Word("the text");
        var fill = line.Colour(line.Setting("fill", "white"));
        var box = BoxOf(text, size, TextShare);
        yield return new Sprite(name, box.Width, box.Height, canvas =>
            canvas.DrawCaption(text, box, size, fill, candy.Ink)
        );
    }

    /// <summary><c>call NAME HEIGHT COLOUR "..."</c>: large words of candy, for what is called out over a screen.</summary>
    public static IEnumerable<Sprite> DrawCall(Line line, Easel easel) =>
        [Call(line.Word("the name"), line.Number("the height"), line.Colour(), line.Word("the text"))];

    /// <summary><c>calls NAME HEIGHT COLOUR "0123456789"</c>: such a call for each letter, named NAME_0, NAME_1 and on.</summary>
    public static IEnumerable<Sprite> DrawCalls(Line line, Easel easel)
    {
        var (name, height, colour) = (line.Word("the name"), line.Number("the height"), line.Colour());
        return line.Word("the letters").Select((letter, i) => Call($"{name}_{i}", height, colour, $"{letter}"));
    }

    /// <summary>
    /// <c>glyphs NAME HEIGHT COLOUR "0123456789," [fill=COLOUR]</c>: numbers to be put together, one picture a letter,
    /// named NAME_0, NAME_1 and on by their place in the text. A digit wants a slot of 0.58 of the height, a comma one
    /// of 0.26. With <c>fill</c> they are flat, and the colour is that of their outline.
    /// </summary>
    public static IEnumerable<Sprite> DrawGlyphs(Line line, Easel easel)
    {
        var name = line.Word("the name");
        var height = (int)line.Number("the height");
        var colour = line.Colour();
        var letters = line.Word("the letters");
        SKColor? fill = line.Setting("fill") is { Length: > 0 } word ? line.Colour(word) : null;
        var size = height * 0.76f;
        return letters.Select(
            (letter, i) =>
            {
                var box = SKRectI.Create((int)(CaptionPainter.WidthOf($"{letter}", size) + size * 0.3f), height);
                return new Sprite($"{name}_{i}", box.Width, height, canvas =>
                {
                    canvas.Translate(0, -size * 0.09f);
                    if (fill is { } flat)
                        canvas.DrawCaption($"{letter}", box, size, flat, colour);
                    else
                        canvas.DrawDigit($"{letter}", box, size, Candy.Of(colour));
                });
            }
        );
    }

    static Sprite Call(string name, float height, SKColor colour, string text)
    {
        var size = height * CallShare;
        var box = BoxOf(text, size, CallShare);
        return new Sprite(name, box.Width, box.Height, canvas =>
            canvas.DrawLower(-size * 0.04f, () => canvas.DrawCall(text, box, size, Candy.Of(colour)))
        );
    }

    static SKRectI BoxOf(string text, float size, float share)
    {
        var around = size / share - size;
        var height = size * (1 + text.Count('\n') * CaptionPainter.LineHeight);
        return SKRectI.Create((int)(CaptionPainter.WidthOf(text, size) + around), (int)MathF.Round(height + around));
    }
}
