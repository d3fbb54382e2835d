using System.Numerics;

namespace Lumo;

/// <summary>A blast of which each copy is turned its own way, so that a chain of them doesn't look stamped.</summary>
public sealed class PuzzleExplodeEffectController : PuzzleEffectController
{
    public Place? RandomRotate { get; set; }

    protected override void OnCreate()
    {
        base.OnCreate();
        RandomRotate?.LocalAngles = new Vector3(0, 0, Luck.Decoration.NextSingle() * 360);
    }
}
