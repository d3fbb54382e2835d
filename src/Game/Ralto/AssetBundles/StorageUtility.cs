namespace Tamrin.Ralto.AssetBundles;

public static class StorageUtility
{
    const int MEGA_BYTE = 1048576;

    /// <summary>The room that is left for packages, in megabytes.</summary>
    public static int StorageAvailableMb()
    {
        // The folder is created first: the free space of a missing folder can't be read.
        var folder = Directory.CreateDirectory(Folders.Cache);
        return (int)Math.Min(new DriveInfo(folder.FullName).AvailableFreeSpace / MEGA_BYTE, int.MaxValue);
    }
}
