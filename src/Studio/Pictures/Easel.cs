using SkiaSharp;
using Studio.Building;
using Studio.Characters;
using Svg.Skia;

namespace Studio.Pictures;

/// <summary>Fetches the drawings that recipes put into their pictures: icons, other hand-made drawings, characters.</summary>
public sealed class Easel(JobContext context)
{
    public const int IconSize = 100;

    /// <summary>The drawing "content/icons/NAME.svg", which is 100 by 100.</summary>
    public SKPicture Icon(Line line, string name) => Svg(line, $"content/icons/{name}.svg");

    public SKPicture Svg(Line line, string path)
    {
        var text = context.Find(path) ?? throw line.Wrong($"there is no drawing {path}");
        return Load(text) ?? throw line.Wrong($"{path} is no SVG drawing");
    }

    public CharacterDesign Character(Line line, string id)
    {
        var path = CharacterDesign.PathOf(id);
        return context.HashOf(path) is null
            ? throw line.Wrong($"there is no character {id}")
            : CharacterDesign.Read(context, path);
    }

    public static SKPicture? Load(byte[] svg)
    {
        using var stream = new MemoryStream(svg);
        return new SKSvg().Load(stream);
    }
}
