namespace Tamrin.Ralto.AssetBundles;

/// <summary>Loads one asset of a package; a routine can wait for it.</summary>
public sealed class AssetBundleLoadAssetOperation : Wait
{
    readonly string _packageName;
    readonly LoadedAssetBundle[] _packages;
    readonly string _assetName;
    readonly Type _kind;
    bool _isOver;
    object? _asset;

    /// <param name="packages">The asset's own package and then those that it needs; none if there is no such package.</param>
    internal AssetBundleLoadAssetOperation(
        string packageName,
        LoadedAssetBundle[] packages,
        string assetName,
        Type kind
    ) => (_packageName, _packages, _assetName, _kind) = (packageName, packages, assetName, kind);

    public override bool IsOver
    {
        get
        {
            if (!_isOver && Array.TrueForAll(_packages, static package => package.IsDone))
            {
                _isOver = true;
                _asset = LoadAsset();
                if (_asset is null)
                    Log.Error($"AssetBundle LoadAssetAsync failed: {this}");
            }
            return _isOver;
        }
    }

    /// <summary>The asset, or none before the end and after a failure, which stands in the log by then.</summary>
    public T? GetAsset<T>()
        where T : class => _asset as T;

    /// <summary>What was asked for, for messages.</summary>
    public override string ToString() => $"{_packageName}/{_assetName}";

    /// <summary>Loads the asset, even if a package that it depends on has failed.</summary>
    object? LoadAsset()
    {
        try
        {
            return _packages.FirstOrDefault()?.Library?.Load(_kind, _assetName);
        }
        catch (Exception error)
        {
            Log.Exception(error, ToString());
            return null;
        }
    }
}
