using System.Numerics;

namespace Lumo;

/// <summary>A chain's length, called out over it. An older call at the same place hurries out of the way.</summary>
public sealed class PuzzleChainEffectController : PuzzleEffectController
{
    const float OverlapDistance = 0.5f;
    const float HurriedSpeed = 3;

    public override void OnInit()
    {
        base.OnInit();
        foreach (var other in Object.Parent!.Children)
        {
            if (
                other != Object
                && other.Active
                && Vector3.Distance(other.Place.Position, Place.Position) < OverlapDistance
            )
                other.Get<PuzzleEffectController>()?.Animator?.Speed = HurriedSpeed;
        }
    }
}
