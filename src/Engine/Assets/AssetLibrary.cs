namespace Engine;

/// <summary>
/// Turns the files of a source into the things that the game uses, each made once. What isn't here is looked for in
/// the built-in library, so a package's template may use the common sprites.
/// </summary>
public sealed class AssetLibrary(IAssetSource source, AssetLibrary? builtIn = null)
{
    static readonly Dictionary<Type, Func<AssetLibrary, string, object?>> Loaders = [];

    readonly Dictionary<(Type, string), object?> _loaded = [];

    /// <summary>Assets that are held only weakly: found again while in use, and collected otherwise.</summary>
    readonly Dictionary<(Type, string), WeakReference> _loose = [];

    public IAssetSource Source { get; } = source;

    /// <summary>Registers the loader for a type of asset. It gets the asset's path without a file extension.</summary>
    public static void Register<T>(Func<AssetLibrary, string, T?> load)
        where T : class => Loaders[typeof(T)] = load;

    public static bool CanLoad(Type type) => Loaders.ContainsKey(type);

    public T? Load<T>(string path)
        where T : class => (T?)Load(typeof(T), path);

    public object? Load(Type type, string path)
    {
        if (!_loaded.TryGetValue((type, path), out var thing))
            _loaded[(type, path)] = thing = TakeLoose(type, path) ?? Loaders[type](this, path);
        return thing ?? builtIn?.Load(type, path);
    }

    /// <summary>
    /// Lets the garbage collector have all assets that nothing else refers to. Those still in use are found again, not
    /// loaded twice.
    /// </summary>
    public void FreeUnused()
    {
        foreach (var (key, thing) in _loaded)
        {
            if (thing is not null)
                _loose[key] = new WeakReference(thing);
        }
        _loaded.Clear();
    }

    object? TakeLoose(Type type, string path) => _loose.Remove((type, path), out var loose) ? loose.Target : null;
}
