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

    /// <summary>Forgets them all: what they hold belongs to a platform that has ended.</summary>
    public static void Reset()
    {
        foreach (var api in Made.Values.OfType<IDisposable>())
            api.Dispose();
        Made.Clear();
    }
}
