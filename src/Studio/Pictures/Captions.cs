using SkiaSharp;
using Studio.Building;

namespace Studio.Pictures;

/// <summary>Words as a picture: <c>text NAME HEIGHT COLOUR "..." [outline=COLOUR]</c>, letters in white with an outline unless told otherwise.</summary>
static class Captions
{
    public static IEnumerable<Sprite> Draw(Line line, Easel easel)
    {
        var name = line.Word("the name");
        var height = line.Number("the height");
        var colour = line.Colour();
        var text = line.Word("the text");
        var fill = line.Colour(line.Setting("fill", "white"));
        using var font = Fonts.Heavy(height * 0.74f);
        var lines = text.Split('\n');
        var width = lines.Max(part => font.MeasureText(part)) + height * 0.3f;
        var size = new SKSizeI((int)width, (int)(height * (1 + (lines.Length - 1) * 0.83f)));
        yield return new Sprite(name, size.Width, size.Height, canvas =>
            canvas.DrawCaption(text, SKRect.Create(size), height * 0.74f, fill, colour)
        );
    }

    /// <summary>
    /// <c>glyphs NAME HEIGHT COLOUR "0123456789," [fill=COLOUR]</c>: numbers to be put together, one picture a letter, named
    /// NAME_0, NAME_1 and on by their place in the text.
    /// </summary>
    public static IEnumerable<Sprite> DrawGlyphs(Line line, Easel easel)
    {
        var name = line.Word("the name");
        var height = line.Number("the height");
        var colour = line.Colour();
        var letters = line.Word("the letters");
        var fill = line.Colour(line.Setting("fill", "white"));
        using var font = Fonts.Heavy(height * 0.74f);
        for (var i = 0; i < letters.Length; i++)
        {
            var letter = letters[i].ToString();
            var size = new SKSizeI((int)(font.MeasureText(letter) + height * 0.24f), (int)height);
            yield return new Sprite($"{name}_{i}", size.Width, size.Height, canvas =>
                canvas.DrawCaption(letter, SKRect.Create(size), height * 0.74f, fill, colour)
            );
        }
    }
}
