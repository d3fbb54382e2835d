namespace Server.Files;

/// <summary>
/// The asset packages of the game: "VERSION/Android/NAME", with a manifest beside them that begins each line with a
/// name.
/// </summary>
public sealed class PackageFolder(string folder)
{
    /// <summary>The platform's name, and that of its manifest.</summary>
    public const string Platform = "Android";

    const long TrustedMilliseconds = 1000;

    readonly Lock _lock = new();
    (long Until, string Version) _known;

    /// <summary>
    /// The newest version; empty if there are no packages. The content may be built anew while the server runs.
    /// </summary>
    public string Version
    {
        get
        {
            lock (_lock)
            {
                if (Environment.TickCount64 >= _known.Until)
                    _known = (Environment.TickCount64 + TrustedMilliseconds, FindNewest());
                return _known.Version;
            }
        }
    }

    public string[] Names =>
        Version == "" ? [] : [.. File.ReadLines(ManifestOf(Version)).Select(line => line.Split(' ')[0])];

    string FindNewest() =>
        Directory.Exists(folder)
            ? Directory
                .EnumerateDirectories(folder)
                .Select(path => Path.GetFileName(path))
                .Where(version => File.Exists(ManifestOf(version)))
                .MaxBy(version => File.GetLastWriteTimeUtc(ManifestOf(version)))
                ?? ""
            : "";

    string ManifestOf(string version) => Path.Combine(folder, version, Platform, Platform);
}
