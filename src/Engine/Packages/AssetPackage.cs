using System.IO.Compression;

namespace Engine;

/// <summary>
/// A package of assets, read piece by piece from its file: a zip whose entries are named after the assets, with the
/// ending that tells their kind. It may be read from several threads.
/// </summary>
public sealed class AssetPackage : IAssetSource, IDisposable
{
    const int MaxEntries = 10_000;
    const long MaxBytes = 256 << 20;

    readonly ZipArchive _zip;
    readonly Dictionary<string, ZipArchiveEntry> _entries = [];

    /// <exception cref="InvalidDataException">The file is no package, or one that names or sizes its entries badly.</exception>
    public AssetPackage(Stream file)
    {
        _zip = new ZipArchive(file, ZipArchiveMode.Read);
        var left = MaxBytes;
        foreach (var entry in _zip.Entries)
        {
            if (entry.Length < 0 || entry.Length > left || _entries.Count == MaxEntries)
                throw new InvalidDataException("The package is too large.");
            left -= entry.Length;
            if (!PackagePath.IsPath(entry.FullName) || !_entries.TryAdd(entry.FullName, entry))
                throw new InvalidDataException($"The package has a bad entry name \"{entry.FullName}\".");
        }
    }

    public IReadOnlyCollection<string> Files => _entries.Keys;

    /// <summary>The entry's bytes, or none when the package does not hold it.</summary>
    /// <exception cref="InvalidDataException">The entry is damaged.</exception>
    public byte[]? Read(string name)
    {
        if (!_entries.TryGetValue(name, out var entry))
            return null;
        lock (_zip)
        {
            using var stream = entry.Open();
            var bytes = new byte[entry.Length];
            if (
                stream.ReadAtLeast(bytes, bytes.Length, throwOnEndOfStream: false) < bytes.Length
                || stream.ReadByte() >= 0
            )
                throw new InvalidDataException($"The entry \"{name}\" is not as long as the package says.");
            return bytes;
        }
    }

    public void Dispose() => _zip.Dispose();
}
