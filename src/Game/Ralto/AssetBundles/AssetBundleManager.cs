namespace Tamrin.Ralto.AssetBundles;

/// <summary>
/// Loads what isn't built into the program: packages of characters, sounds and pictures, which come from the server once
/// and stay on this device. A package brings along those that it needs.
/// </summary>
public sealed class AssetBundleManager : Component
{
    /// <summary>The folder of the packages for this platform, and the name of their list.</summary>
    const string Platform = "Android";

    static AssetBundleManager? _instance;

    readonly Dictionary<string, LoadedAssetBundle> _packages = [];
    PackageCache? _cache;
    AssetBundleLoadManifestOperation? _manifestLoad;
    bool _isDialogOpen;

    public static AssetBundleManager Instance => Manager.Find(ref _instance, "AssetBundleManager is nothing");

    public string BaseDownloadingURL { get; private set; } = "";

    /// <summary>Endings such as "hd" that are preferred among the variants of a package, the best first.</summary>
    public List<string> ActiveVariants { get; } = [];

    /// <summary>Tells the player that the device is full, and calls back when that has been read.</summary>
    public Action<Action>? OpenStorageDialog { get; set; }

    public bool IsInitialized => Manifest is not null;

    PackageManifest? Manifest => _manifestLoad?.Manifest;

    PackageCache Cache => _cache ??= new PackageCache(Path.Combine(Folders.Cache, "ab"));

    public void SetSourceAssetBundleURL(string path)
    {
        BaseDownloadingURL = $"{path}{Platform}/";
        Log.Info($"SetSourceAssetBundleURL={path}");
    }

    /// <summary>Fetches the list of packages anew. Running downloads are cancelled and loaded packages dropped.</summary>
    public AssetBundleLoadManifestOperation Initialize()
    {
        DropAll();
        return _manifestLoad = new AssetBundleLoadManifestOperation(BaseDownloadingURL + Platform);
    }

    /// <summary>Loads an asset; the package stays in memory for the next one.</summary>
    public AssetBundleLoadAssetOperation LoadAssetAsync<T>(string packageName, string assetName)
        where T : class => new(packageName, Load(packageName), assetName, typeof(T));

    /// <summary>Brings a package onto this device, so that later loads need no server.</summary>
    public AssetBundlePreloadOperation PreloadAssetBundle(string packageName)
    {
        Log.Info($"PreloadAssetBundle filename={packageName}");
        return new(Load(packageName), Release);
    }

    /// <summary>What is in a package that has been loaded with all that it needs; none before, and if it failed.</summary>
    public AssetLibrary? GetLoadedAssetBundle(string packageName, out string? error)
    {
        var packages = NamesToLoad(packageName).Select(name => _packages.GetValueOrDefault(name)).ToList();
        error = packages.Find(static package => package?.Error is not null)?.Error;
        return packages.TrueForAll(static package => package is { IsDone: true })
            ? packages.FirstOrDefault()?.Library
            : null;
    }

    /// <summary>
    /// Releases one reference to a package and its dependencies. Packages without references are unloaded.
    /// </summary>
    public void UnloadAssetBundle(string packageName) =>
        Release([.. NamesToLoad(packageName).Where(_packages.ContainsKey).Select(name => _packages[name])]);

    /// <summary>Deletes the files on this device that the list no longer names.</summary>
    public void DeleteUnusedAssetBundleFiles(PackageManifest manifest) =>
        Cache.DeleteAllBut(manifest.Packages.Select(static package => package.Hash));

    public void DeleteAllAssetBundleFiles() => Cache.DeleteAllBut([]);

    protected override void OnCreate() => Scenes.SceneLoaded += FreeUnused;

    /// <summary>Opens the storage dialog when a package waits for disk space, and retries once it is closed.</summary>
    protected override void OnUpdate()
    {
        if (_isDialogOpen || OpenStorageDialog is null || !LacksSpace())
            return;
        _isDialogOpen = true;
        OpenStorageDialog(StoreAgain);
    }

    protected override void OnDestroy()
    {
        Scenes.SceneLoaded -= FreeUnused;
        DropAll();
    }

    /// <summary>Frees the packages' assets that only the last scene used.</summary>
    void FreeUnused(string scene)
    {
        foreach (var package in _packages.Values)
            package.Library?.FreeUnused();
    }

    void DropAll()
    {
        _manifestLoad?.Dispose();
        _manifestLoad = null;
        foreach (var package in _packages.Values)
            package.Dispose();
        _packages.Clear();
    }

    bool LacksSpace()
    {
        foreach (var package in _packages.Values)
        {
            if (package.LacksSpace)
                return true;
        }
        return false;
    }

    void StoreAgain()
    {
        _isDialogOpen = false;
        foreach (var package in _packages.Values)
            package.StoreAgain();
    }

    void Release(LoadedAssetBundle[] packages)
    {
        foreach (var package in packages)
        {
            package.ReferencedCount--;
            if (package.ReferencedCount <= 0 && _packages.GetValueOrDefault(package.Name) == package)
                _packages.Remove(package.Name);
        }
    }

    LoadedAssetBundle[] Load(string packageName)
    {
        var names = NamesToLoad(packageName);
        if (names.Count == 0)
            Log.Error($"[AssetBundleManager] there is no package {packageName}");
        return [.. names.Select(Acquire)];
    }

    /// <summary>The package if it is there or on its way; one that failed is fetched again.</summary>
    LoadedAssetBundle Acquire(string name)
    {
        if (!_packages.TryGetValue(name, out var package) || package.Error is not null)
            return _packages[name] = new LoadedAssetBundle(
                name,
                BaseDownloadingURL + name,
                Manifest!.HashOf(name)!,
                Cache
            );
        if (package.IsDone)
            package.ReferencedCount++;
        return package;
    }

    /// <summary>
    /// The package of that name in its preferred variant, then its dependencies; empty if the list has no such package.
    /// </summary>
    List<string> NamesToLoad(string packageName)
    {
        if (Manifest is not { } manifest)
        {
            Log.Error("Please initialize AssetBundleManifest by calling AssetBundleManager.Initialize()");
            return [];
        }
        var name = RemapVariantName(manifest, packageName);
        return manifest.HashOf(name) is null
            ? []
            : [name, .. manifest.DependenciesOf(name).Select(needed => RemapVariantName(manifest, needed)).Distinct()];
    }

    /// <summary>Of "NAME.sd" and "NAME.hd" the one that is preferred, whichever of the three names was asked for.</summary>
    string RemapVariantName(PackageManifest manifest, string name)
    {
        var variants = manifest.NamesWithVariant.Where(variant => WithoutVariant(variant) == WithoutVariant(name));
        if (variants.MinBy(Rank) is not { } best)
            return name;
        if (Rank(best) == int.MaxValue)
            Log.Error("Ambigious asset bundle variant chosen because there was no matching active variant: " + best);
        return best;
    }

    int Rank(string name) =>
        ActiveVariants.IndexOf(Path.GetExtension(name).TrimStart('.')) is >= 0 and var rank ? rank : int.MaxValue;

    static string WithoutVariant(string name) =>
        name.EndsWith(".sd") || name.EndsWith(".hd") ? Path.GetFileNameWithoutExtension(name) : name;
}
