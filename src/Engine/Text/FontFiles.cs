using SkiaSharp;

namespace Engine;

/// <summary>The fonts of this machine.</summary>
public static class FontFiles
{
    /// <summary>What to tell somebody for whom <see cref="Japanese"/> finds nothing.</summary>
    public const string NoneJapanese = "No font with Japanese letters is installed: please install one, best M PLUS 2.";

    /// <summary>Some fonts have Japanese letters alone, and would leave holes in a caption.</summary>
    const string NeededLetters = "あア漢A0";

    static readonly string[] Places =
    [
        // Where ./play unpacks the game's own face if it may not install it.
        Folders.Above("build/fonts"),
        "/usr/share/fonts",
        "/usr/local/share/fonts",
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData), "fonts"),
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), ".fonts"),
        Environment.GetFolderPath(Environment.SpecialFolder.Fonts),
        // Where Windows puts what is installed for one user alone.
        Path.Combine(
            Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData),
            "Microsoft/Windows/Fonts"
        ),
        "/System/Library/Fonts",
        "/Library/Fonts",
    ];

    static readonly EnumerationOptions Everywhere = new() { RecurseSubdirectories = true };

    /// <summary>The heaviness of each weight that a file's name may have, as fonts themselves count it.</summary>
    static readonly Dictionary<string, int> Weights = new()
    {
        ["Regular"] = 400,
        ["Medium"] = 500,
        ["SemiBold"] = 600,
        ["Bold"] = 700,
        ["ExtraBold"] = 800,
        ["Black"] = 900,
    };

    /// <summary>All upright Japanese fonts and how heavy they are. Reading them takes a while.</summary>
    static readonly Lazy<(string File, int Weight)[]> Substitutes = new(() => ListJapanese(All));

    /// <summary>The paths of all that are installed.</summary>
    public static IEnumerable<string> All =>
        Places
            .Where(Directory.Exists)
            .SelectMany(folder => Directory.EnumerateFiles(folder, "*.?t?", Everywhere))
            .Where(file => Path.GetExtension(file).ToLowerInvariant() is ".otf" or ".ttf" or ".ttc");

    /// <summary>The game's own face, M PLUS 2, in a weight such as "Bold"; or else the Japanese font nearest to it; or none.</summary>
    public static string? Japanese(string weight) =>
        All.FirstOrDefault(file => IsNamed(file, $"Mplus2-{weight}")) ?? Nearest(weight, Substitutes.Value);

    /// <summary>Of fonts that are equally near, the first by the order in which texts look for their letters.</summary>
    public static string? Nearest(string weight, IEnumerable<(string File, int Weight)> fonts) =>
        fonts
            .OrderBy(font => Math.Abs(font.Weight - Weights[weight]))
            .ThenBy(font => FontOrder.RankOf(font.File))
            .ThenBy(font => font.File, StringComparer.Ordinal)
            .FirstOrDefault()
            .File;

    /// <summary>Opens a font. One that holds many weights, as Fedora's Japanese one does, opens in the wanted one.</summary>
    public static SKTypeface Open(string file, string weight)
    {
        var face = SKTypeface.FromFile(file);
        return face is { VariationDesignParameterCount: > 0 }
            ? face.Clone([new() { Axis = SKFourByteTag.Parse("wght"), Value = Weights[weight] }]) ?? face
            : face;
    }

    /// <summary>Goes by what the files hold, since their names say little.</summary>
    public static (string File, int Weight)[] ListJapanese(IEnumerable<string> files) =>
        [.. files.Select(file => (File: file, Weight: JapaneseWeight(file))).Where(font => font.Weight > 0)];

    static bool IsNamed(string file, string name) =>
        Path.GetFileNameWithoutExtension(file).Equals(name, StringComparison.OrdinalIgnoreCase);

    /// <summary>The heaviest that a file holds; 0 for a file that is no upright Japanese font.</summary>
    static int JapaneseWeight(string file)
    {
        using var face = Open(file, "Black");
        if (face is null || face.IsItalic)
            return 0;
        using var font = new SKFont(face);
        return font.ContainsGlyphs(NeededLetters) ? face.FontWeight : 0;
    }
}
