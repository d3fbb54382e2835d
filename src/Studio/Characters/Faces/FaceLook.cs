using SkiaSharp;
using Studio.Building;
using Studio.Pictures;

namespace Studio.Characters;

/// <summary>What makes one face differ from another. Lengths are in hundredths of the face's width, and y is down.</summary>
public sealed class FaceLook
{
    public EyeLook Eyes { get; private set; } = new();

    public Mouth Mouth { get; private set; } = Mouth.Kinds["cat"];

    public float MouthSize { get; private set; } = 1;

    /// <summary>How far below the face's middle the mouth begins.</summary>
    public float MouthLine { get; private set; } = 10;

    public SKColor MouthInk { get; private set; } = SKColor.Parse(EyeLook.Dark);

    /// <summary>The colour of a nose or beak.</summary>
    public SKColor Nose { get; private set; }

    public Cheek Cheek { get; private set; } = Cheek.Kinds["blush"];

    public SKColor CheekColour { get; private set; } = Palette.Rgb(0xff6f91);

    /// <summary>Whiskers, glasses and whatever else stays the same in every expression.</summary>
    public List<FaceStroke> Strokes { get; } = [];

    /// <summary>Reads the rest of a line that begins with this key, if it is about the face.</summary>
    public bool TryRead(string key, Line line, IReadOnlyDictionary<string, SKColor> colours)
    {
        if (key == "eyes")
            Eyes = EyeLook.Read(line, colours);
        else if (key == "mouth")
            ReadMouth(line, colours);
        else if (key == "cheeks")
            ReadCheeks(line, colours);
        else if (key == "draw")
            Strokes.Add(FaceStroke.Read(line, colours));
        else
            return false;
        return true;
    }

    /// <summary><c>mouth KIND [size=1] [y=10] [nose=COLOUR] [ink=COLOUR]</c></summary>
    void ReadMouth(Line line, IReadOnlyDictionary<string, SKColor> colours)
    {
        Mouth = line.Choose("mouth", line.Word("the kind"), Mouth.Kinds);
        MouthSize = line.Setting("size", MouthSize);
        MouthLine = line.Setting("y", MouthLine);
        MouthInk = line.Colour(line.Setting("ink", EyeLook.Dark), colours);
        Nose = line.Colour(line.Setting("nose", EyeLook.Dark), colours);
    }

    /// <summary><c>cheeks KIND [COLOUR]</c></summary>
    void ReadCheeks(Line line, IReadOnlyDictionary<string, SKColor> colours)
    {
        Cheek = line.Choose("cheeks", line.Word("the kind"), Cheek.Kinds);
        if (line.HasMore)
            CheekColour = line.Colour(line.Word("the colour"), colours);
    }
}
