namespace Tamrin.Ralto.AssetBundles;

/// <summary>Brings a package and those that it needs onto this device; a routine can wait for it.</summary>
public sealed class AssetBundlePreloadOperation : Wait
{
    readonly LoadedAssetBundle[] _packages;
    Action<LoadedAssetBundle[]>? _release;

    /// <param name="release">Lets go of the packages, which are wanted on the device, not in memory.</param>
    internal AssetBundlePreloadOperation(LoadedAssetBundle[] packages, Action<LoadedAssetBundle[]> release) =>
        (_packages, _release) = (packages, release);

    public override bool IsOver
    {
        get
        {
            if (!Array.TrueForAll(_packages, static package => package.IsDone))
                return false;
            _release?.Invoke(_packages);
            _release = null;
            return true;
        }
    }

    public bool IsError() =>
        _packages.Length == 0 || Array.Exists(_packages, static package => package.Error is not null);
}
