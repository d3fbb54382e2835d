using SkiaSharp;
using Studio.Building;

namespace Studio.Pictures;

/// <summary>Surfaces that repeat without a seam: <c>pattern NAME KIND WIDTHxHEIGHT COLOUR COLOUR</c>.</summary>
static class Patterns
{
    static readonly Dictionary<string, Action<SKCanvas, SKRect, SKColor>> Kinds = new()
    {
        ["plain"] = (_, _, _) => { },
        ["stripes"] = (canvas, box, colour) => Block(canvas, new SKRect(0, 0, box.Width / 2, box.Height), colour),
        ["checker"] = (canvas, box, colour) =>
        {
            Block(canvas, new SKRect(0, 0, box.MidX, box.MidY), colour);
            Block(canvas, new SKRect(box.MidX, box.MidY, box.Right, box.Bottom), colour);
        },
        ["dots"] = (canvas, box, colour) =>
        {
            using var dot = Drawing.Fill(colour);
            canvas.DrawCircle(box.Width * 0.25f, box.Height * 0.25f, box.Width * 0.13f, dot);
            canvas.DrawCircle(box.Width * 0.75f, box.Height * 0.75f, box.Width * 0.13f, dot);
        },
        ["fade"] = (canvas, box, colour) =>
        {
            using var paint = Drawing.Fill(Drawing.Downwards(box, colour.Fade(0), colour));
            canvas.DrawRect(box, paint);
        },
    };

    public static IEnumerable<Sprite> Draw(Line line, Easel easel)
    {
        var name = line.Word("the name");
        var draw = line.Choose("pattern", line.Word("the kind"), Kinds);
        var (width, height) = line.Size();
        var (ground, colour) = (line.Colour(line.Word("the ground's colour")), line.Colour(line.Word("the colour")));
        yield return new Sprite(name, width, height, canvas =>
        {
            canvas.Clear(ground);
            draw(canvas, SKRect.Create(width, height), colour);
        });
    }

    static void Block(SKCanvas canvas, SKRect box, SKColor colour)
    {
        using var paint = new SKPaint { Color = colour };
        canvas.DrawRect(box, paint);
    }
}
