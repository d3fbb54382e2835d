namespace Tamrin.Ralto.Utils;

/// <summary>Finds the managers of the persistent scene.</summary>
static class Manager
{
    /// <summary>Gives the cached manager, and searches the loaded scenes if there is none or it was destroyed.</summary>
    public static T Find<T>(ref T? found, string missing)
        where T : Component =>
        found = found.OrNone() ?? Scenes.Get<T>() ?? throw new InvalidOperationException(missing);
}
