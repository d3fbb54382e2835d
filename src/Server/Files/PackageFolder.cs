using System.Security.Cryptography;

namespace Server.Files;

/// <summary>
/// The asset packages of the current build, one folder with the manifest among them. Their version is a digest of the
/// manifest, so it changes exactly when the content does, also while the server runs.
/// </summary>
public sealed class PackageFolder(string folder)
{
    /// <summary>The platform's name, and that of its manifest.</summary>
    public const string Platform = "Android";

    readonly FileInfo _manifest = new(Path.Combine(folder, Platform));
    readonly Lock _lock = new();
    (DateTime Time, string Version) _known;

    /// <summary>Empty if there are no packages.</summary>
    public string Version
    {
        get
        {
            lock (_lock)
            {
                _manifest.Refresh();
                if (!_manifest.Exists)
                    return "";
                if (_known.Time != _manifest.LastWriteTimeUtc)
                    _known = (_manifest.LastWriteTimeUtc, Digest());
                return _known.Version;
            }
        }
    }

    public IEnumerable<string> Names =>
        Version == ""
            ? []
            : Directory
                .EnumerateFiles(folder)
                .Select(path => Path.GetFileName(path))
                .Where(name => name != Platform)
                .Order();

    string Digest() => Convert.ToHexStringLower(MD5.HashData(File.ReadAllBytes(_manifest.FullName)))[..12];
}
