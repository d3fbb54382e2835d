namespace Tamrin.Ralto.AssetBundles;

/// <summary>One package, from the moment it is asked for: on its way from the cache or the server, then in memory.</summary>
sealed class LoadedAssetBundle : IDisposable
{
    readonly string _url;
    readonly string _hash;
    readonly PackageCache _cache;
    readonly Task<AssetLibrary> _load;
    TaskCompletionSource? _space;
    volatile Download? _download;
    volatile bool _isCancelled;

    public LoadedAssetBundle(string name, string url, string hash, PackageCache cache)
    {
        (Name, _url, _hash, _cache) = (name, url, hash, cache);
        _load = Background.Run(Load);
    }

    public string Name { get; }

    /// <summary>The reference count. All requests made while it was loading count as one.</summary>
    public int ReferencedCount { get; set; } = 1;

    /// <summary>Whether it is there or has failed.</summary>
    public bool IsDone => _load.IsCompleted;

    public AssetLibrary? Library => _load.IsCompletedSuccessfully ? _load.Result : null;

    public string? Error =>
        _load is { IsCompleted: true, IsCompletedSuccessfully: false } ? $"{Name} is not a valid asset bundle." : null;

    /// <summary>Whether the device has no room to keep it. It waits until <see cref="StoreAgain"/>.</summary>
    public bool LacksSpace => Volatile.Read(ref _space) is not null;

    public void StoreAgain() => Interlocked.Exchange(ref _space, null)?.TrySetResult();

    /// <summary>Cancels the load if it is still running.</summary>
    public void Dispose()
    {
        _isCancelled = true;
        _download?.Dispose();
        Interlocked.Exchange(ref _space, null)?.TrySetCanceled();
    }

    async Task<AssetLibrary> Load()
    {
        try
        {
            var file = _cache.Open(_hash) ?? await Fetch();
            return new AssetLibrary(new AssetPackage(file), Resources.BuiltIn);
        }
        catch (Exception error) when (!_isCancelled)
        {
            Log.Exception(error, $"package {Name}");
            throw;
        }
    }

    async Task<Stream> Fetch()
    {
        using var download = _download = new Download(_url);
        if (_isCancelled)
            download.Dispose();
        var bytes = await download;
        if (PackageHash.Of(bytes) != _hash)
            throw new InvalidDataException("What came is not what the manifest lists.");
        while (!_cache.TryWrite(_hash, bytes))
            await Background.Idle(WaitForSpace());
        return _cache.Open(_hash) ?? new MemoryStream(bytes);
    }

    Task WaitForSpace()
    {
        var space = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        Volatile.Write(ref _space, space);
        return space.Task;
    }
}
