namespace Tamrin.Ralto.AssetBundles;

public static class StorageUtility
{
    const int MEGA_BYTE = 1048576;

    /// <summary>The room that is left for packages, in megabytes.</summary>
    public static int StorageAvailableMb() =>
        (int)Math.Min(new DriveInfo(Folders.Cache).AvailableFreeSpace / MEGA_BYTE, int.MaxValue);
}
