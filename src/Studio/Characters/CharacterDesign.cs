using Engine;
using SkiaSharp;
using Studio.Building;
using Studio.Pictures;

namespace Studio.Characters;

/// <summary>A character as its file describes it: what it wears over one of the bodies, its colours and its face.</summary>
public sealed class CharacterDesign
{
    static readonly string[] ColourNames = ["main", "sub", "accent"];

    readonly Dictionary<string, SKColor> _colours = [];
    readonly string[] _skill = ["action_06_loop", "action_07_loop", "action_15"];
    readonly List<(Line Line, string Block, float Size)> _worn = [];

    public required int Id { get; init; }

    /// <summary>The letter of the body, in lower case as the names of packages have it.</summary>
    public char Body { get; private set; } = 'a';

    /// <summary>The number of the colour variant, which names the face sheet.</summary>
    public int Variant { get; private set; } = 1;

    public FaceLook Face { get; private set; } = new();

    /// <summary>The motions that show the skill at the three levels of friendship, as the game reads them.</summary>
    public string Settings =>
        $$$"""
            {"Skill": {"IntimacyAnimation1": "{{{_skill[0]}}}", "IntimacyAnimation2": "{{{_skill[
                1
            ]}}}", "IntimacyAnimation3": "{{{_skill[2]}}}"}}

            """;

    SKColor Main => _colours["main"];

    public CharacterShape Shape { get; private set; } = null!;

    /// <summary>Reads a file named after the character's number.</summary>
    public static CharacterDesign Read(JobContext context, string path)
    {
        if (!int.TryParse(Path.GetFileNameWithoutExtension(path), out var id))
            throw new MistakeException(new Mistake(path, 0, "should be named after the character's number"));
        var design = new CharacterDesign { Id = id };
        context.ForEachLine(path, design.Add);
        if (!ColourNames.All(design._colours.ContainsKey))
            throw new MistakeException(
                new Mistake(path, 0, $"lacks one of the colours {string.Join(", ", ColourNames)}")
            );
        var figure = new FigureBuilder(context, design._colours);
        foreach (var (line, block, size) in design._worn)
            context.Try(() => figure.Add(line, block, size));
        design.Shape = figure.Build(char.ToUpperInvariant(design.Body), design.Main)
            ?? throw new MistakeException(new Mistake(path, 0, "lacks a body"));
        return design;
    }

    void Add(Line line)
    {
        var key = line.Word("a key");
        if (ColourNames.Contains(key))
            _colours[key] = line.Colour();
        else if (key == "body")
            _worn.Insert(0, (line, "body " + ReadBody(line), 1));
        else if (key == "variant")
            Variant = (int)line.Number("the variant");
        else if (key == "wear")
            _worn.Add((line, "wear " + line.Word("the name"), line.Setting("size", 1f)));
        else if (key == "skill")
            for (var level = 0; level < _skill.Length; level++)
                _skill[level] = line.Word("the motion");
        else if (key == "face")
            Face = FaceLook.Read(line, _colours);
        else
            throw line.Wrong($"a character has no \"{key}\"");
        line.End();
    }

    string ReadBody(Line line)
    {
        var letter = line.Word("the letter");
        Body = char.ToLowerInvariant(letter[0]);
        return letter;
    }
}
