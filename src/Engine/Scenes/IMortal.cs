using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>Something that can be destroyed while others still hold it.</summary>
public interface IMortal
{
    bool IsGone { get; }
}

/// <summary>
/// The one way to ask whether a scene object or component is still there: a reference may outlive what it names.
/// <c>dialog.Exists()</c> tests, <c>dialog.OrNone()?.Hide()</c> acts only on what lives.
/// </summary>
public static class Mortality
{
    public static bool Exists<T>([NotNullWhen(true)] this T? thing)
        where T : class, IMortal => thing is { IsGone: false };

    public static T? OrNone<T>(this T? thing)
        where T : class, IMortal => thing.Exists() ? thing : null;
}
