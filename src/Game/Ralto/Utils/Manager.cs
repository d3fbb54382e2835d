namespace Tamrin.Ralto.Utils;

/// <summary>Finds the managers of the persistent scene.</summary>
static class Manager
{
    /// <summary>Gives the cached manager, and searches the loaded scenes if there is none or it was destroyed.</summary>
    /// <param name="message">What the error says where there is no manager, if not its own name.</param>
    public static T Find<T>(ref T? found, string? message = null)
        where T : Component =>
        found = found.OrNone()
            ?? Scenes.Get<T>()
            ?? throw new InvalidOperationException(message ?? $"{typeof(T).Name} is not exists!!");
}
