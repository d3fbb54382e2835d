using SkiaSharp;
using Studio.Building;
using Studio.Pictures;

namespace Studio.Characters;

/// <summary>What makes one face differ from another. Lengths are in hundredths of the face's width.</summary>
public sealed record FaceLook
{
    /// <summary>How far each eye is from the middle.</summary>
    public float Apart { get; init; } = 20;

    public float EyeWidth { get; init; } = 6;

    public float EyeHeight { get; init; } = 8.4f;

    public string Mouth { get; init; } = "cat";

    public SKColor Eyes { get; init; } = Palette.Ink;

    /// <summary>The colour of a nose or beak.</summary>
    public SKColor Nose { get; init; } = Palette.Ink;

    public SKColor Cheeks { get; init; } = Palette.Rgb(0xff7a9c);

    public static FaceLook Read(Line line, IReadOnlyDictionary<string, SKColor> colours)
    {
        var usual = new FaceLook();
        return new FaceLook
        {
            Apart = line.Setting("apart", usual.Apart),
            EyeWidth = line.Setting("width", usual.EyeWidth),
            EyeHeight = line.Setting("height", usual.EyeHeight),
            Mouth = line.Choose("mouth", line.Setting("mouth", usual.Mouth), FacePainter.Mouths).Name,
            Eyes = line.Colour(line.Setting("eyes", "ink"), colours),
            Nose = line.Colour(line.Setting("nose", "ink"), colours),
            Cheeks = line.Colour(line.Setting("cheeks", "#ff7a9c"), colours),
        };
    }
}
