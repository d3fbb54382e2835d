using SkiaSharp;
using Studio.Building;
using Studio.Pictures;

namespace Studio.Characters;

/// <summary>
/// <c>eyes SHAPE WIDTH HEIGHT [single] [shut] [SETTING=...]</c>, with the settings below. Shapes are path data for the
/// left eye, from -1 to 1; the right eye is its mirror image.
/// </summary>
public sealed record EyeLook
{
    public const string Dark = "#3d2438";

    const string Round = "M-1,0 A1,1 0 1 1 1,0 A1,1 0 1 1 -1,0 Z";
    const string Sparkle = "M0,-1 Q.16,-.16 1,0 Q.16,.16 0,1 Q-.16,.16 -1,0 Q-.16,-.16 0,-1 Z";

    static readonly Dictionary<string, string> Shapes = new()
    {
        ["oval"] = Round,
        ["bean"] = "M-1,-.3 Q-1,-1 0,-1 Q1,-1 1,-.3 V.3 Q1,1 0,1 Q-1,1 -1,.3 Z",
        ["almond"] = "M-1.1,-.55 C-.3,-1.25 1,-1 1,.45 C.5,1.3 -1.15,1.1 -1.1,-.55 Z",
        ["droop"] = "M-1.05,.45 C-1,-.6 -.2,-1.05 .35,-1 C1.2,-.9 1.2,.9 .2,1 C-.4,1.05 -.9,.9 -1.05,.45 Z",
        ["dome"] = "M-1,.6 C-1.1,-1.55 1.1,-1.55 1,.6 Q1,1 .6,.9 Q0,.7 -.6,.9 Q-1,1 -1,.6 Z",
        ["drop"] = "M0,-1.1 C.5,-.6 1,-.2 1,.3 C1,1.25 -1,1.25 -1,.3 C-1,-.2 -.5,-.6 0,-1.1 Z",
        ["square"] = "M-1,-.5 Q-1,-1 -.5,-1 H.5 Q1,-1 1,-.5 V.5 Q1,1 .5,1 H-.5 Q-1,1 -1,.5 Z",
    };

    static readonly Dictionary<string, string> Pupils = new()
    {
        ["none"] = "",
        ["round"] = "M-.64,-.06 A.64,.64 0 1 1 .64,-.06 A.64,.64 0 1 1 -.64,-.06 Z",
        ["slit"] = "M0,-.88 Q1.05,0 0,.88 Q-1.05,0 0,-.88 Z",
        ["star"] = "M0,-.75 L.22,-.22 L.76,-.18 L.35,.18 L.47,.72 L0,.43 L-.47,.72 L-.35,.18 L-.76,-.18 L-.22,-.22 Z",
        ["heart"] = "M0,.7 C-1.25,-.05 -.5,-.85 0,-.2 C.5,-.85 1.25,-.05 0,.7 Z",
        ["sparkle"] = "M0,-.8 Q.12,-.12 .8,0 Q.12,.12 0,.8 Q-.12,.12 -.8,0 Q-.12,-.12 0,-.8 Z",
        ["moon"] = "M.1,-.62 A.64,.64 0 1 0 .62,.25 A.5,.5 0 0 1 .1,-.62 Z",
    };

    static readonly Dictionary<string, Glint[]> Glints = new()
    {
        ["none"] = [],
        ["one"] = [new(Round, -0.28f, -0.38f, 0.38f)],
        ["two"] = [new(Round, -0.3f, -0.4f, 0.42f), new(Round, 0.38f, 0.42f, 0.2f)],
        ["wet"] = [new(Round, -0.28f, -0.34f, 0.46f), new(Round, 0.42f, 0.22f, 0.22f), new(Round, -0.1f, 0.6f, 0.15f)],
        ["sparkle"] = [new(Sparkle, -0.2f, -0.25f, 0.72f), new(Round, 0.42f, 0.5f, 0.17f)],
        ["small"] = [new(Round, -0.42f, -0.48f, 0.25f)],
    };

    /// <summary>Brows are path data around their middle, in the face's own measure.</summary>
    static readonly Dictionary<string, string> Brows = new()
    {
        ["none"] = "",
        ["thin"] = "M-5,1 Q0,-3 5,0 Q0,-1.6 -5,1 Z",
        ["dot"] = "M-3.2,0 A3.2,2 0 1 1 3.2,0 A3.2,2 0 1 1 -3.2,0 Z",
        ["bold"] = "M-7,-2.5 Q0,-3.5 6,0.5 L5.5,2.5 Q0,0.5 -7,1.5 Z",
        ["worried"] = "M-5,2 Q1,2 5,-2.5 Q1,0.8 -5,2 Z",
        ["bushy"] = "M7,1 C7,-6 -8,-7 -13,7 C-6,3 0,4 7,1 Z",
    };

    public string Shape { get; init; } = Round;

    /// <summary>How far the eye reaches to each side, and up and down.</summary>
    public SKSize Size { get; init; } = new(6, 8);

    /// <summary><c>apart=</c> and <c>y=</c>: where the right eye is.</summary>
    public SKPoint Place { get; init; } = new(21, -2);

    public bool IsSingle { get; init; }

    /// <summary>Whether the eyes stay shut while nothing stirs the character.</summary>
    public bool IsShut { get; init; }

    /// <summary><c>ink=</c>: the colour of lids and lashes; a dark creature needs a light one.</summary>
    public SKColor Ink { get; init; } = SKColor.Parse(Dark);

    /// <summary><c>iris=</c></summary>
    public SKColor Iris { get; init; } = SKColor.Parse(Dark);

    /// <summary><c>white=</c>: the share of the eye's width that is white around the iris.</summary>
    public float White { get; init; }

    /// <summary><c>pupil=</c></summary>
    public string Pupil { get; init; } = "";

    /// <summary><c>core=</c>: the pupil's colour.</summary>
    public SKColor Core { get; init; }

    /// <summary><c>glint=</c></summary>
    public IReadOnlyList<Glint> Lights { get; init; } = Glints["two"];

    /// <summary><c>lid=</c>: the share of the eye that its lid covers.</summary>
    public float Lid { get; init; }

    /// <summary><c>slant=</c>: how far the lid sinks towards the nose, in degrees.</summary>
    public float Slant { get; init; }

    /// <summary><c>lashes=</c>: how many there are.</summary>
    public int Lashes { get; init; }

    /// <summary><c>brow=</c></summary>
    public string Brow { get; init; } = "";

    /// <summary><c>hair=</c>: the brow's colour.</summary>
    public SKColor Hair { get; init; }

    /// <summary><c>weight=</c>: how wide the line of a shut eye is.</summary>
    public float Weight { get; init; } = 3.4f;

    public static EyeLook Read(Line line, IReadOnlyDictionary<string, SKColor> colours)
    {
        var usual = new EyeLook();
        var ink = line.Setting("ink", Dark);
        return new EyeLook
        {
            Shape = line.Choose("eyes", line.Word("the shape"), Shapes),
            Size = new SKSize(line.Number("the width"), line.Number("the height")),
            IsSingle = line.Take("single") is not null,
            IsShut = line.Take("shut") is not null,
            Place = new SKPoint(line.Setting("apart", usual.Place.X), line.Setting("y", usual.Place.Y)),
            Ink = line.Colour(ink, colours),
            Iris = line.Colour(line.Setting("iris", Dark), colours),
            White = line.Setting("white", 0f),
            Pupil = line.Choose("pupil", line.Setting("pupil", "none"), Pupils),
            Core = line.Colour(line.Setting("core", Dark), colours),
            Lights = line.Choose("glint", line.Setting("glint", "two"), Glints),
            Lid = line.Setting("lid", 0f),
            Slant = line.Setting("slant", 0f),
            Lashes = (int)line.Setting("lashes", 0f),
            Brow = line.Choose("brow", line.Setting("brow", "none"), Brows),
            Hair = line.Colour(line.Setting("hair", ink), colours),
            Weight = line.Setting("weight", usual.Weight),
        };
    }
}
