namespace Tamrin.Ralto.AssetBundles;

public static class StorageUtility
{
    const int MEGA_BYTE = 1048576;

    /// <summary>The room that is left for packages, in megabytes.</summary>
    public static int StorageAvailableMb()
    {
        // A folder that somebody has deleted would have no room at all.
        var folder = Directory.CreateDirectory(Folders.Cache);
        return (int)Math.Min(new DriveInfo(folder.FullName).AvailableFreeSpace / MEGA_BYTE, int.MaxValue);
    }
}
