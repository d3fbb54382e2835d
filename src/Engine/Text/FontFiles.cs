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
        "/System/Library/Fonts",
    ];

    static readonly EnumerationOptions Everywhere = new() { RecurseSubdirectories = true };

    static readonly Lazy<string?> Substitute = new(() => BoldestJapanese(All));

    /// <summary>The paths of all that are installed.</summary>
    public static IEnumerable<string> All =>
        Places
            .Where(Directory.Exists)
            .SelectMany(folder => Directory.EnumerateFiles(folder, "*.?t?", Everywhere))
            .Where(file => Path.GetExtension(file).ToLowerInvariant() is ".otf" or ".ttf" or ".ttc");

    /// <summary>The game's own face, M PLUS 2, in a weight such as "Bold"; or else the boldest Japanese font; or none.</summary>
    public static string? Japanese(string weight) =>
        All.FirstOrDefault(file => Path.GetFileName(file) == $"Mplus2-{weight}.otf") ?? Substitute.Value;

    /// <summary>Goes by what the files hold, since their names say little.</summary>
    public static string? BoldestJapanese(IEnumerable<string> files) =>
        files
            .Order(StringComparer.Ordinal)
            .Select(file => (File: file, Weight: JapaneseWeight(file)))
            .Where(font => font.Weight > 0)
            .OrderByDescending(font => font.Weight)
            .FirstOrDefault()
            .File;

    /// <summary>0 for a file that is no upright Japanese font.</summary>
    static int JapaneseWeight(string file)
    {
        using var face = SKTypeface.FromFile(file);
        if (face is null || face.IsItalic)
            return 0;
        using var font = new SKFont(face);
        return font.ContainsGlyphs(NeededLetters) ? face.FontWeight : 0;
    }
}
