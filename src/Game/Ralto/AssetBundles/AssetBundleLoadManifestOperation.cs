using System.Text;

namespace Tamrin.Ralto.AssetBundles;

/// <summary>Fetches the list of all packages; a routine can wait for it.</summary>
public sealed class AssetBundleLoadManifestOperation : Wait, IDisposable
{
    readonly Download _download;
    readonly Task<PackageManifest> _load;

    internal AssetBundleLoadManifestOperation(string url)
    {
        _download = new Download(url);
        _load = Background.Run(Load);
    }

    public override bool IsOver => _load.IsCompleted;

    /// <summary>The list, or none before it is there and after a failure.</summary>
    public PackageManifest? Manifest => _load.IsCompletedSuccessfully ? _load.Result : null;

    public T? GetAsset<T>()
        where T : class => Manifest as T;

    public void Dispose() => _download.Dispose();

    async Task<PackageManifest> Load()
    {
        try
        {
            return PackageManifest.Parse(Encoding.UTF8.GetString(await _download));
        }
        catch (Exception error)
        {
            Log.Exception(error, "the list of packages");
            throw;
        }
    }
}
