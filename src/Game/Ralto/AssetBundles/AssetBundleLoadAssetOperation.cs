namespace Tamrin.Ralto.AssetBundles;

/// <summary>Loads one asset of a package; a routine can wait for it.</summary>
public sealed class AssetBundleLoadAssetOperation : Wait
{
    readonly LoadedAssetBundle[] _packages;
    readonly string _assetName;
    readonly Type _kind;
    bool _isOver;
    object? _asset;

    /// <param name="packages">The asset's own package and then those that it needs; none if there is no such package.</param>
    internal AssetBundleLoadAssetOperation(LoadedAssetBundle[] packages, string assetName, Type kind) =>
        (_packages, _assetName, _kind) = (packages, assetName, kind);

    public override bool IsOver
    {
        get
        {
            if (!_isOver && Array.TrueForAll(_packages, static package => package.IsDone))
            {
                _isOver = true;
                _asset = LoadAsset();
            }
            return _isOver;
        }
    }

    /// <summary>The asset, or none before the end, after a failure, or if it is of another kind.</summary>
    public T? GetAsset<T>()
        where T : class => _asset as T;

    /// <summary>What was asked for, for messages.</summary>
    public override string ToString() => $"{_packages.FirstOrDefault()?.Name}/{_assetName}";

    /// <summary>A needed package that has failed leaves gaps, but the asset comes.</summary>
    object? LoadAsset()
    {
        try
        {
            return _packages.FirstOrDefault()?.Library?.Load(_kind, _assetName);
        }
        catch (Exception error)
        {
            Log.Exception(error, _assetName);
            return null;
        }
    }
}
