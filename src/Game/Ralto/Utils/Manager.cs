namespace Tamrin.Ralto.Utils;

/// <summary>Finds the managers of the persistent scene.</summary>
static class Manager
{
    /// <summary>The manager found last time while it lives, or else the one in the loaded scenes.</summary>
    public static T Find<T>(ref T? found, string missing)
        where T : Component =>
        found = found.OrNone() ?? Scenes.Get<T>() ?? throw new InvalidOperationException(missing);
}
