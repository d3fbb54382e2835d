using System.Text.Json;
using Engine;
using SkiaSharp;
using Studio.Building;
using Studio.Pictures;

namespace Studio.Characters;

/// <summary>A character as its file describes it: its colours, its face, and what it adds to one of the bodies.</summary>
public sealed class CharacterDesign
{
    static readonly string[] NeededColours = ["main", "sub", "accent"];

    /// <summary>Colours that the bodies use, and that are the main one unless the file names them.</summary>
    static readonly string[] BodyColours = ["arms", "feet", "dress"];

    readonly Dictionary<string, SKColor> _colours = [];
    readonly string[] _skill = ["action_06_loop", "action_07_loop", "action_skill"];
    readonly List<Line> _figure = [];

    public required int Id { get; init; }

    /// <summary>The letter of the body, in lower case as the names of packages have it.</summary>
    public char Body { get; private set; } = 'a';

    /// <summary>The number of the colour variant, which names the face sheet.</summary>
    public int Variant { get; private set; } = 1;

    public FaceLook Face { get; } = new();

    /// <summary>
    /// The motions that show the skill at the three levels of friendship, as the game reads them. Its cut-in breaks them
    /// off after less than a second.
    /// </summary>
    public string Settings =>
        JsonSerializer.Serialize(
            new { Skill = _skill.Index().ToDictionary(at => $"IntimacyAnimation{at.Index + 1}", at => at.Item) }
        );

    public SKColor Main => _colours["main"];

    public SKColor Sub => _colours["sub"];

    public CharacterShape Shape { get; private set; } = null!;

    public static string PathOf(string id) => $"content/characters/{id}.character";

    /// <summary>Reads a file named after the character's number.</summary>
    public static CharacterDesign Read(JobContext context, string path)
    {
        if (!int.TryParse(Path.GetFileNameWithoutExtension(path), out var id))
            throw new MistakeException(new Mistake(path, 0, "should be named after the character's number"));
        var design = new CharacterDesign { Id = id };
        context.ForEachLine(path, design.Add);
        if (!NeededColours.All(design._colours.ContainsKey))
            throw design.Wrong($"lacks one of the colours {string.Join(", ", NeededColours)}");
        foreach (var name in BodyColours)
            design._colours.TryAdd(name, design.Main);
        var figure = new FigureBuilder(context, design._colours);
        foreach (var line in design._figure)
            context.Try(() => figure.Add(line));
        design.Shape = figure.Build(char.ToUpperInvariant(design.Body)) ?? throw design.Wrong("lacks a body");
        return design;
    }

    public MistakeException Wrong(string message) => new(new Mistake(PathOf($"{Id}"), 0, message));

    void Add(Line line)
    {
        var key = line.Word("a key");
        if (NeededColours.Contains(key) || BodyColours.Contains(key))
            _colours[key] = line.Colour(line.Word("the colour"), _colours);
        else if (key == "variant")
            Variant = (int)line.Number("the variant");
        else if (key == "skill")
            for (var level = 0; level < _skill.Length; level++)
                _skill[level] = line.Word("the motion");
        else if (!Face.TryRead(key, line, _colours))
        {
            if (key == "body")
                Body = char.ToLowerInvariant(line.Word("the letter")[0]);
            _figure.Add(line.Again());
            return;
        }
        line.End();
    }
}
