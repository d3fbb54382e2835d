using System.Text;

namespace Engine;

/// <summary>
/// Finds the form of each character: in the game's own face, or else in whatever font of this machine has it.
/// </summary>
static class Fonts
{
    static readonly string[] Folders =
    [
        "/usr/share/fonts",
        "/usr/local/share/fonts",
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData), "fonts"),
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), ".fonts"),
        Environment.GetFolderPath(Environment.SpecialFolder.Fonts),
        "/System/Library/Fonts",
    ];

    /// <summary>Parts of file names, the best first. What matches none comes last.</summary>
    static readonly string[] Faces =
    [
        "mplus2-",
        "mplus1-",
        "mplus-2p",
        "mplus-1p",
        "notosanscjk",
        "notosansjp",
        "hiragino",
        "yugoth",
        "meiryo",
        "gothic",
        "droidsansfallback",
        "dejavusans",
    ];

    static readonly EnumerationOptions Everywhere = new() { RecurseSubdirectories = true };

    static readonly Weight Plain = new(["-bold", "-semibold", "-medium", "-regular"], 0.06f);
    static readonly Weight Heavy = new(["-extrabold", "-black", "-heavy", "-bold"], 0.08f);

    public static GlyphShape Shape(Rune character, bool bold) => (bold ? Heavy : Plain).Shape(character);

    static int Rank(string[] parts, string file)
    {
        var at = Array.FindIndex(parts, part => file.Contains(part, StringComparison.OrdinalIgnoreCase));
        return at < 0 ? parts.Length : at;
    }

    static IEnumerable<string> AllFiles() =>
        Folders
            .Where(Directory.Exists)
            .SelectMany(folder => Directory.EnumerateFiles(folder, "*.?t?", Everywhere))
            .Where(file => Path.GetExtension(file).ToLowerInvariant() is ".otf" or ".ttf" or ".ttc");

    /// <summary>The fonts in the order in which one weight of text looks for its characters.</summary>
    sealed class Weight(string[] weights, float roundness)
    {
        static readonly GlyphShape Missing = new(null, 0.5f);

        readonly Dictionary<Rune, GlyphShape> _shapes = [];

        readonly Lazy<FontFile[]> _files = new(() =>
            [
                .. AllFiles()
                    .OrderBy(file => Rank(Faces, Path.GetFileName(file)))
                    .ThenBy(file => Rank(weights, Path.GetFileName(file)))
                    .ThenBy(file => file, StringComparer.Ordinal)
                    .Select(file => new FontFile(file)),
            ]
        );

        public GlyphShape Shape(Rune character)
        {
            if (!_shapes.TryGetValue(character, out var shape))
                _shapes[character] = shape = Find(character);
            return shape;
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
}
