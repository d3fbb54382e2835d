using System.Numerics;
using Engine;
using SkiaSharp;
using Studio.Building;
using Studio.Pictures;

namespace Studio.Characters;

/// <summary>
/// Puts a figure together from the blocks of "content/characters/figures". Whatever sits on a bone whose name ends in L
/// is made a second time, mirrored, for the other side.
/// </summary>
sealed class FigureBuilder
{
    const string File = "content/characters/figures";

    static readonly Vector3 Mirror = new(-1, 1, 1);

    readonly Dictionary<string, List<Line>> _blocks = [];
    readonly IReadOnlyDictionary<string, SKColor> _colours;
    readonly List<ShapeBone> _bones = [];
    readonly List<ShapePart> _parts = [];
    ShapeFace? _face;

    public FigureBuilder(JobContext context, IReadOnlyDictionary<string, SKColor> colours)
    {
        _colours = colours;
        var block = new List<Line>();
        context.ForEachLine(File, line =>
        {
            if (line.Take("body", "wear") is { } kind)
                _blocks[kind + " " + line.Word("the name")] = block = [];
            else
                block.Add(line);
        });
    }

    /// <summary>The figure, or none when it has got no body.</summary>
    public CharacterShape? Build(char body, SKColor main) =>
        _face is null
            ? null
            : new CharacterShape(body, _bones, [.. _parts.Select(part => Outlined(part, main))], _face);

    /// <summary>A part's outline lies between its own dark tone and the body's, which holds the figure together.</summary>
    static ShapePart Outlined(ShapePart part, SKColor main) =>
        part with
        {
            Ink = Number(main.Inked().Mix(Palette.Rgb(part.Colour).Inked(), 0.5f)),
        };

    /// <summary>Adds a block, its sizes multiplied.</summary>
    public void Add(Line from, string block, float size)
    {
        foreach (var line in from.Choose("block", block, _blocks).Select(line => line.Again()))
        {
            var kind = line.Word("bone, part, marking or face");
            if (kind == "bone")
                AddBone(new ShapeBone(line.Word("the name"), line.Word("the parent").Trim('-'), Vector(line)));
            else if (kind is "part" or "marking")
                AddPart(ReadPart(line, size, kind == "marking"));
            else if (kind == "face")
                _face = new ShapeFace(line.Word("the bone"), _parts.Count - 1, Pair(line), Pair(line));
            else
                throw line.Wrong($"a figure has no \"{kind}\"");
            line.End();
        }
    }

    ShapePart ReadPart(Line line, float size, bool marking)
    {
        var bone = line.Word("the bone");
        if (_bones.All(b => b.Name != bone))
            throw line.Wrong($"the body has no bone \"{bone}\"");
        return new ShapePart(
            bone,
            Vector(line) * size,
            Vector(line) * size,
            new Vector3(line.Setting("pitch", 0f), line.Setting("yaw", 0f), line.Setting("turn", 0f)),
            line.Setting("taper", 0f),
            line.Setting("full", 2f),
            Number(ReadColour(line)),
            marking
        );
    }

    SKColor ReadColour(Line line)
    {
        var colour = line.Colour(line.Setting("colour", "main"), _colours);
        return colour.Lighter(line.Setting("light", 0f)).Inked(line.Setting("dark", 0f));
    }

    void AddBone(ShapeBone bone)
    {
        _bones.Add(bone);
        if (OtherSide(bone.Name) is { } other)
            _bones.Add(new ShapeBone(other, OtherSide(bone.Parent) ?? bone.Parent, bone.Place * Mirror));
    }

    void AddPart(ShapePart part)
    {
        _parts.Add(part);
        if (OtherSide(part.Bone) is not { } other)
            return;
        var turn = part.Turn with { Y = -part.Turn.Y, Z = -part.Turn.Z };
        _parts.Add(part with { Bone = other, Place = part.Place * Mirror, Turn = turn });
    }

    static string? OtherSide(string bone) => bone.EndsWith('L') ? bone[..^1] + "R" : null;

    static int Number(SKColor colour) => (int)((uint)colour & 0xffffff);

    static Vector2 Pair(Line line) => new(line.Number("x"), line.Number("y"));

    static Vector3 Vector(Line line) => new(line.Number("x"), line.Number("y"), line.Number("z"));
}
