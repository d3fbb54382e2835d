using SkiaSharp;
using Studio.Building;
using Studio.Characters;
using Studio.Rooms;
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

    /// <summary>A room as the screen shows it, from a list like "7,58011": a set, and pieces to exchange.</summary>
    public SKPicture Room(string list)
    {
        using var recorder = new SKPictureRecorder();
        using var room = StillRoom.Of(context, list);
        room.Draw(recorder.BeginRecording(SKRect.Create(720, 1280)));
        return recorder.EndRecording();
    }

    public static SKPicture? Load(byte[] svg)
    {
        using var stream = new MemoryStream(svg);
        return new SKSvg().Load(stream);
    }
}
