using Plexon;

namespace Lumo;

/// <summary>Keeps the game's wrappers over the SDK: one of each, made when it is first wanted.</summary>
static class PlatformApis
{
    static readonly Dictionary<Type, object> Made = [];

    public static T Get<T>()
        where T : new()
    {
        if (!Made.TryGetValue(typeof(T), out var api))
            Made[typeof(T)] = api = new T();
        return (T)api;
    }

    /// <summary>What a wrapper wraps. Only a start of the SDK can find that there is none.</summary>
    public static T FindService<T>()
        where T : Service, IService<T> =>
        ServiceManager.getInstance()?.getService<T>()
        ?? throw new InvalidOperationException($"There is no {typeof(T).Name}.");

    /// <summary>Forgets them all: what they hold belongs to a platform that has ended.</summary>
    public static void Reset()
    {
        foreach (var api in Made.Values.OfType<IDisposable>())
            api.Dispose();
        Made.Clear();
    }
}
