using System.Numerics;

namespace Lumo;

/// <summary>Draws a line between every two bombs of a group that touch.</summary>
public sealed class PieceLinkEffectManager : Component
{
    /// <summary>Lays the lines anew, using those that are there before it starts more.</summary>
    public void Build(PiecePlaceKey[] keys) { }

    public PieceLinkEffectController? GetEffect() => default!;

    public void CleanUnusedEffect() { }

    public void RemoveEffect(PieceLinkEffectController effect) { }
}
