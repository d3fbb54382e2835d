using System.Text;

namespace Engine;

/// <summary>
/// The order in which one weight of text looks for its characters: the game's own face or its substitute first, then
/// whatever else this machine has, Japanese fonts before others.
/// </summary>
/// <param name="weights">As file names have them behind a "-", the best first.</param>
/// <param name="roundness">How far the corners of the letters are rounded off, in letter sizes.</param>
sealed class FontOrder(string[] weights, float roundness)
{
    /// <summary>Beginnings of file names, the best first. What matches none comes last.</summary>
    static readonly string[] Faces =
    [
        "mplus2-",
        "mplus1-",
        "mplus-2p",
        "mplus-1p",
        "notosanscjk",
        "notosansjp",
        // Apple names its files of Hiragino ヒラギノ. The name stops before ギ, which can be stored in two ways.
        "ヒラ",
        "hiragino",
        "yugoth",
        "meiryo",
        "msgothic",
        "droidsansfallback",
        "dejavusans",
    ];

    static readonly GlyphShape Missing = new(null, 0.5f);

    readonly Dictionary<Rune, GlyphShape> _shapes = [];

    readonly Lazy<FontFile[]> _files = new(() => ListFiles(weights));

    /// <summary>Opens the font that has nearly all characters.</summary>
    public void Open() => _files.Value.FirstOrDefault()?.Open();

    public bool IsInFirstFont(Rune character) => _files.Value.FirstOrDefault()?.Has(character) ?? false;

    public GlyphShape Shape(Rune character)
    {
        if (!_shapes.TryGetValue(character, out var shape))
            _shapes[character] = shape = Find(character);
        return shape;
    }

    /// <summary>The place of a file's face in the order; the lower, the better.</summary>
    public static int RankOf(string file) => Rank(Faces, file);

    /// <summary>One file a face, in the weight that suits best.</summary>
    static FontFile[] ListFiles(string[] weights)
    {
        var first = FontFiles.Japanese(weights[0]);
        var endings = Array.ConvertAll(weights, weight => "-" + weight);
        return
        [
            .. FontFiles
                .All.OrderByDescending(file => file == first)
                .ThenBy(RankOf)
                .ThenBy(file => Rank(endings, file))
                .ThenBy(file => file, StringComparer.Ordinal)
                .DistinctBy(file => Path.GetFileNameWithoutExtension(file).Split('-')[0])
                .Select(file => new FontFile(file, weights[0])),
        ];
    }

    static int Rank(string[] parts, string file)
    {
        var name = Path.GetFileName(file);
        var at = Array.FindIndex(parts, part => name.Contains(part, StringComparison.OrdinalIgnoreCase));
        return at < 0 ? parts.Length : at;
    }

    GlyphShape Find(Rune character)
    {
        foreach (var file in _files.Value)
        {
            if (file.Shape(character, roundness) is { } shape)
                return shape;
        }
        return Missing;
    }
}
