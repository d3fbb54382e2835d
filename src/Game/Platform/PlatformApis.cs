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

    /// <summary>The SDK's service of a class. It throws if the SDK has none.</summary>
    public static T FindService<T>()
        where T : Service, IService<T> =>
        ServiceManager.getInstance()?.getService<T>()
        ?? throw new InvalidOperationException($"There is no {typeof(T).Name}.");

    /// <summary>Disposes all wrappers, when the platform whose services they hold has ended.</summary>
    public static void Reset()
    {
        foreach (var api in Made.Values.OfType<IDisposable>())
            api.Dispose();
        Made.Clear();
    }
}
