namespace Engine;

/// <summary>The fonts of this machine.</summary>
public static class FontFiles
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

    static readonly EnumerationOptions Everywhere = new() { RecurseSubdirectories = true };

    /// <summary>The paths of all that are installed.</summary>
    public static IEnumerable<string> All =>
        Folders
            .Where(Directory.Exists)
            .SelectMany(folder => Directory.EnumerateFiles(folder, "*.?t?", Everywhere))
            .Where(file => Path.GetExtension(file).ToLowerInvariant() is ".otf" or ".ttf" or ".ttc");
}
