using System.Numerics;
using Engine;
using SkiaSharp;
using Studio.Building;
using Studio.Pictures;

namespace Studio.Characters;

/// <summary>
/// Puts a figure together from a body of "content/characters/figures" and a character's own lines. That file explains
/// the lines.
/// </summary>
sealed class FigureBuilder
{
    const string File = "content/characters/figures";

    /// <summary>How much darker than its part an outline is.</summary>
    const float OutlineShade = 0.74f;

    static readonly Vector3 Mirror = new(-1, 1, 1);

    static readonly Dictionary<string, MarkSide> Sides = Enum.GetValues<MarkSide>()
        .ToDictionary(side => side.ToString().ToLowerInvariant());

    readonly Dictionary<string, List<Line>> _bodies = [];
    readonly IReadOnlyDictionary<string, SKColor> _colours;
    readonly List<ShapeBone> _bones = [];
    readonly List<ShapePart> _parts = [];
    ShapeFace? _face;

    /// <summary>The parts that the last line made, on which markings lie.</summary>
    List<Made> _last = [];

    /// <summary>The last parts with an outline of their own, out of which joined parts grow.</summary>
    List<Made> _lastOutlined = [];

    public FigureBuilder(JobContext context, IReadOnlyDictionary<string, SKColor> colours)
    {
        _colours = colours;
        var body = new List<Line>();
        context.ForEachLine(File, line =>
        {
            if (line.Take("body") is not null)
                _bodies[line.Word("the letter")] = body = [];
            else
                body.Add(line);
        });
    }

    /// <summary>The figure, or none when it has got no body.</summary>
    public CharacterShape? Build(char body) => _face is null ? null : new CharacterShape(body, _bones, _parts, _face);

    public void Add(Line line)
    {
        var kinds = new Dictionary<string, Action<Line>>
        {
            ["body"] = AddBody,
            ["shape"] = Reshape,
            ["bone"] = AddBone,
            ["part"] = line => AddPart(line, PartKind.Part),
            ["hat"] = line => AddPart(line, PartKind.Hat),
            ["joined"] = line => AddPart(line, PartKind.Joined),
            ["marking"] = AddMarking,
            ["face"] = PlaceFace,
        };
        line.Choose("line", line.Word("the kind"), kinds)(line);
        line.End();
    }

    /// <summary>What follows a body lies on the part with the face, or grows out of it.</summary>
    void AddBody(Line line)
    {
        foreach (var own in line.Choose("body", line.Word("the letter"), _bodies))
            Add(own.Again());
        _last = _lastOutlined = [new Made(MainPart(line))];
    }

    void Reshape(Line line)
    {
        var main = _parts[MainPart(line)];
        _parts[MainPart(line)] = main with
        {
            Size = Vector(line),
            Taper = line.Setting("taper", main.Taper),
            Fullness = line.Setting("full", main.Fullness),
        };
    }

    void PlaceFace(Line line) =>
        _face = new ShapeFace(Bone(line), _face?.Part ?? _parts.Count - 1, Pair(line), Pair(line));

    void AddBone(Line line)
    {
        var name = line.Word("the name");
        var bone = new ShapeBone(name, line.Take("-") is null ? Bone(line) : "", Vector(line));
        SetBone(bone);
        if (OtherSide(bone.Name) is { } other)
            SetBone(new ShapeBone(other, OtherSide(bone.Parent) ?? bone.Parent, bone.Place * Mirror));
    }

    /// <summary>A bone that the body has already is moved.</summary>
    void SetBone(ShapeBone bone)
    {
        if (_bones.FindIndex(other => other.Name == bone.Name) is >= 0 and var known)
            _bones[known] = bone;
        else
            _bones.Add(bone);
    }

    void AddPart(Line line, PartKind kind)
    {
        var part = ReadForm(line, Bone(line), Vector(line), Vector(line), kind);
        if (kind != PartKind.Joined)
            part = Painted(part, ReadColour(line));
        else if (_lastOutlined.Count == 0)
            throw line.Wrong("there is no part before it to grow out of");
        _last = [];
        foreach (var (copy, isMirrored) in Copies(line, part, OtherSide(part.Bone) is not null))
        {
            _last.Add(new Made(_parts.Count, isMirrored));
            _parts.Add(kind == PartKind.Joined ? Join(copy, isMirrored) : copy);
        }
        if (kind != PartKind.Joined)
            _lastOutlined = _last;
    }

    /// <summary>Of a pair of hosts, a joined part takes the one on its own side.</summary>
    ShapePart Join(ShapePart part, bool isMirrored)
    {
        var host = (_lastOutlined.Find(made => made.IsMirrored == isMirrored) ?? _lastOutlined[0]).Number;
        return part with { Host = host, Colour = _parts[host].Colour, Ink = _parts[host].Ink };
    }

    /// <summary>A part's outline lies between its own dark tone and the body's, which holds the figure together.</summary>
    ShapePart Painted(ShapePart part, SKColor colour) =>
        part with
        {
            Colour = Number(colour),
            Ink = Number(_colours["main"].Inked(OutlineShade).Mix(colour.Inked(OutlineShade), 0.78f)),
        };

    void AddMarking(Line line)
    {
        var hosts = line.Setting("on") is { Length: > 0 } bone ? FirstPartsOn(bone) : _last;
        if (hosts.Count == 0)
            throw line.Wrong("there is no part for it to lie on");
        var form = ReadForm(line, "", new Vector3(Pair(line), 0), new Vector3(Pair(line), 1), PartKind.Marking);
        var side = line.Choose("side", line.Setting("side", "front"), Sides);
        foreach (var (copy, _) in Copies(line, Painted(form, ReadColour(line)), isPaired: false))
            _parts.AddRange([.. hosts.Select(host => Lay(host.IsMirrored ? Mirrored(copy) : copy, host.Number, side))]);
    }

    List<Made> FirstPartsOn(string bone) =>
        [
            .. new[] { bone, OtherSide(bone) }
                .Select(name => new Made(_parts.FindIndex(part => part.Bone == name), name != bone))
                .Where(made => made.Number >= 0),
        ];

    /// <summary>Takes a marking from its host's middle and turn to the host's bone.</summary>
    ShapePart Lay(ShapePart marking, int number, MarkSide side)
    {
        var host = _parts[number];
        var turned = Turned(marking, host.Turn.Z);
        return turned with
        {
            Bone = host.Bone,
            Place = host.Place + turned.Place with { Z = (int)side * host.Size.Z },
            Host = number,
        };
    }

    /// <summary>The part, its copies around the origin, and for a pair the mirror image of each.</summary>
    static IEnumerable<(ShapePart Part, bool IsMirrored)> Copies(Line line, ShapePart part, bool isPaired)
    {
        isPaired |= line.Take("both") is not null;
        var count = (int)line.Setting("copies", 1f);
        var step = line.Setting("step", 360f / count);
        for (var i = 0; i < count; i++)
        {
            var copy = Turned(part, step * i);
            yield return (copy, false);
            if (isPaired)
                yield return (Mirrored(copy), true);
        }
    }

    static ShapePart Turned(ShapePart part, float degrees) =>
        part with
        {
            Place = Vector3.Transform(part.Place, Matrix4x4.CreateRotationZ(float.DegreesToRadians(degrees))),
            Turn = part.Turn + new Vector3(0, 0, degrees),
        };

    static ShapePart Mirrored(ShapePart part) =>
        part with
        {
            Bone = OtherSide(part.Bone) ?? part.Bone,
            Place = part.Place * Mirror,
            Turn = part.Turn * -Mirror,
        };

    static ShapePart ReadForm(Line line, string bone, Vector3 place, Vector3 size, PartKind kind)
    {
        var turn = new Vector3(line.Setting("pitch", 0f), line.Setting("yaw", 0f), line.Setting("turn", 0f));
        return new ShapePart(bone, place, size, turn, line.Setting("taper", 0f), line.Setting("full", 2f), 0, kind);
    }

    SKColor ReadColour(Line line)
    {
        var colour = line.Colour(line.Setting("colour", "main"), _colours);
        return colour.Lighter(line.Setting("light", 0f)).Inked(line.Setting("dark", 0f));
    }

    string Bone(Line line)
    {
        var name = line.Word("the bone");
        return _bones.Exists(bone => bone.Name == name) ? name : throw line.Wrong($"the body has no bone \"{name}\"");
    }

    int MainPart(Line line) => _face?.Part ?? throw line.Wrong("there is no body with a face yet");

    static string? OtherSide(string bone) => bone.EndsWith('L') ? bone[..^1] + "R" : null;

    static int Number(SKColor colour) => (int)((uint)colour & 0xffffff);

    static Vector2 Pair(Line line) => new(line.Number("x"), line.Number("y"));

    static Vector3 Vector(Line line) => new(line.Number("x"), line.Number("y"), line.Number("z"));

    sealed record Made(int Number, bool IsMirrored = false);
}
