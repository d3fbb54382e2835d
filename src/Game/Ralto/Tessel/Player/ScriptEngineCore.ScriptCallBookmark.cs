namespace Tamrin.Ralto.Tessel;

public abstract partial class ScriptEngineCore
{
    /// <summary>Where the script goes on after a called action.</summary>
    /// <param name="Progress">The index of the line.</param>
    readonly record struct ScriptCallBookmark(string ActionName, int Progress);
}
