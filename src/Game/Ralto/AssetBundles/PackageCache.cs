namespace Tamrin.Ralto.AssetBundles;

/// <summary>The downloaded packages on this device, one file each, named by the hash of what is in it.</summary>
sealed class PackageCache(string folder)
{
    /// <summary>
    /// Opens a package's file, or gives none. One that doesn't hold what its name says is thrown away. An open package
    /// can be read even after its file was deleted.
    /// </summary>
    public Stream? Open(string hash)
    {
        var path = PathOf(hash);
        try
        {
            if (!File.Exists(path))
                return null;
            var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.Read | FileShare.Delete);
            if (PackageHash.Of(file) == hash)
                return file;
            Log.Warning($"the cached package {hash} is damaged and comes anew");
            file.Dispose();
            File.Delete(path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Exception(error, $"the cached package {hash} can't be read and comes anew");
        }
        return null;
    }

    /// <summary>Keeps a package; false if the device doesn't take it.</summary>
    public bool TryWrite(string hash, byte[] bytes)
    {
        var path = PathOf(hash);
        try
        {
            Directory.CreateDirectory(folder);
            var draft = Path.Combine(folder, $"tmp_{Environment.CurrentManagedThreadId}");
            File.WriteAllBytes(draft, bytes);
            // Packages with the same content share a file, and Windows replaces no file that is open, as the first one's is.
            Retry.WhileInUse(() =>
            {
                using var present = Open(hash);
                if (present is null)
                    File.Move(draft, path, overwrite: true);
            });
            File.Delete(draft);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Exception(error, $"the package {hash} can't be kept");
            return false;
        }
    }

    /// <summary>Deletes every file but the packages with these hashes.</summary>
    public void DeleteAllBut(IEnumerable<string> hashes)
    {
        if (!Directory.Exists(folder))
            return;
        var kept = hashes.ToHashSet();
        foreach (var file in Directory.EnumerateFiles(folder).Where(file => !kept.Contains(Path.GetFileName(file))))
            Delete(file);
    }

    /// <summary>Deletes a file if it can. A failure is only logged, since a leftover file does no harm.</summary>
    static void Delete(string file)
    {
        try
        {
            File.Delete(file);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Exception(error, "a cached package stays");
        }
    }

    string PathOf(string hash) =>
        PackageHash.IsHash(hash) ? Path.Combine(folder, hash) : throw new ArgumentException("this is no hash");
}
