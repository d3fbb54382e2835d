/*
 * Builds a zip in memory, adding entries in ordinal order of their paths and giving each the same
 * time, so that neither the caller's order nor the clock changes the bytes.
 */
using System.IO.Compression;

namespace Engine;

/// <summary>Writes packages. The same entries always give the same bytes, and so the same hash.</summary>
public static class PackageWriter
{
    /// <summary>
    /// A zip stores a time for each entry, and a new entry would otherwise get the current one.
    /// </summary>
    static readonly DateTimeOffset Stamp = new(2000, 1, 1, 0, 0, 0, TimeSpan.Zero);

    /// <summary>Endings of files that packing would not make smaller.</summary>
    static readonly string[] Packed = [".png", ".jpg", ".ogg", ".mp4"];

    public static byte[] Write(IEnumerable<KeyValuePair<string, byte[]>> entries)
    {
        using var bytes = new MemoryStream();
        // Disposing the archive writes the zip's directory, so this block must end before the
        // bytes are taken.
        using (var zip = new ZipArchive(bytes, ZipArchiveMode.Create, leaveOpen: true))
        {
            foreach (var (path, content) in entries.OrderBy(e => e.Key, StringComparer.Ordinal))
                Add(zip, path, content);
        }
        return bytes.ToArray();
    }

    static void Add(ZipArchive zip, string path, byte[] content)
    {
        // AssetPackage makes the same check and refuses a whole package over one bad path.
        if (!PackagePath.IsPath(path))
            throw new ArgumentException($"A package can't hold an entry named \"{path}\".", nameof(path));
        var level = Packed.Any(path.EndsWith) ? CompressionLevel.NoCompression : CompressionLevel.Optimal;
        var entry = zip.CreateEntry(path, level);
        entry.LastWriteTime = Stamp;
        using var stream = entry.Open();
        stream.Write(content);
    }
}
