using Engine.Characters;
using SkiaSharp;
using Studio.Building;
using Studio.Pictures;

namespace Studio.Characters;

/// <summary>A character as its file describes it: what it wears over one of the bodies, its colours and its face.</summary>
public sealed class CharacterDesign
{
    const string Folder = "content/characters/";

    static readonly string[] ColourNames = ["main", "sub", "accent"];

    readonly Dictionary<string, SKColor> _colours = [];
    readonly FigureBuilder _figure;

    CharacterDesign(Bench bench)
    {
        _figure = new FigureBuilder(bench, _colours);
    }

    public required int Id { get; init; }

    /// <summary>The letter of the body, in lower case as the names of packages have it.</summary>
    public char Body { get; private set; } = 'a';

    /// <summary>The number of the colour variant, which names the face sheet.</summary>
    public int Variant { get; private set; } = 1;

    public FaceLook Face { get; private set; } = new();

    public SKColor Main => _colours["main"];

    public CharacterShape Shape { get; private set; } = null!;

    public static string PathOf(int id) => $"{Folder}{id}.character";

    public static CharacterDesign Read(Bench bench, int id)
    {
        var path = PathOf(id);
        var design = new CharacterDesign(bench) { Id = id };
        bench.ForEachLine(path, design.Add);
        if (bench.Mistakes.Count > 0)
            throw new MistakeException(bench.Mistakes[0]);
        if (!ColourNames.All(design._colours.ContainsKey) || !design._figure.HasBody)
            throw new MistakeException(new Mistake(path, 0, $"a character needs a body, and {string.Join(", ", ColourNames)}"));
        design.Shape = design._figure.Build(char.ToUpperInvariant(design.Body), design.Main);
        return design;
    }

    void Add(Line line)
    {
        var key = line.Word("a key");
        if (ColourNames.Contains(key))
            _colours[key] = line.Colour(line.Word("the colour"));
        else if (key == "body")
            _figure.Add(line, "body " + (Body = line.Word("the letter")[0]), 1);
        else if (key == "variant")
            Variant = (int)line.Number("the variant");
        else if (key == "wear")
            _figure.Add(line, "wear " + line.Word("the name"), line.Setting("size", 1f));
        else if (key == "face")
            Face = FaceLook.Read(line);
        else
            throw line.Wrong($"a character has no \"{key}\"");
        line.End();
    }
}
