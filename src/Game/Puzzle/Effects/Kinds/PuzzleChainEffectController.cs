using System.Numerics;

namespace Lumo;

/// <summary>
/// A chain's length, called out over it. The call for a chain that has grown ends the one before, and another chain's at
/// the same place hurries out of the way.
/// </summary>
public sealed class PuzzleChainEffectController : PuzzleCountEffectController
{
    const float OverlapDistance = 0.5f;
    const float HurriedSpeed = 3;

    /// <summary>Any bomb of the chain. By it the next call knows the chain.</summary>
    public PieceController? Bomb
    {
        get;
        set
        {
            field = value;
            foreach (var other in Object.Parent!.Children)
            {
                if (other != Object && other.Active && other.Get<PuzzleChainEffectController>() is { } call)
                    call.MakeWayFor(value);
            }
        }
    }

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

    void MakeWayFor(PieceController? bomb)
    {
        if (Bomb?.Status.LastBombGroupID == bomb?.Status.LastBombGroupID)
            PuzzleEffectManager.Inst?.CleanEffect(this);
    }
}
