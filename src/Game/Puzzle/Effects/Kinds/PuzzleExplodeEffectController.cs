using System.Numerics;

namespace Lumo;

/// <summary>A blast. If its template names a part to turn, that lies at a random angle in each copy.</summary>
public sealed class PuzzleExplodeEffectController : PuzzleEffectController
{
    public Place? RandomRotate { get; set; }

    protected override void OnCreate()
    {
        base.OnCreate();
        RandomRotate?.LocalAngles = new Vector3(0, 0, Luck.Decoration.NextSingle() * 360);
    }
}
