using SkiaSharp;
using Studio.Building;

namespace Studio.Pictures;

/// <summary>
/// <c>drawing NAME DRAWING WIDTHxHEIGHT</c>: a drawing from "content/drawings" as it is. Small pictures that lie side by
/// side in great numbers are drawn at once if they share a sheet, and one by one otherwise.
/// </summary>
static class Drawings
{
    public static IEnumerable<Sprite> Draw(Line line, Easel easel) => [From("content/drawings", line, easel)];

    public static Sprite From(string folder, Line line, Easel easel)
    {
        var name = line.Word("the name");
        var drawing = easel.Svg(line, $"{folder}/{line.Word("the drawing")}.svg");
        var (width, height) = line.Size();
        var fit = SKMatrix.CreateScale(width / drawing.CullRect.Width, height / drawing.CullRect.Height);
        return new Sprite(name, width, height, canvas => canvas.DrawPicture(drawing, fit));
    }
}
