using System.Numerics;

namespace Lumo;

/// <summary>A coin that flies to the counter, rings, hops once and rests.</summary>
public sealed class PuzzleCoinEffectController : PuzzleEffectController
{
    public override void OnInit() { }
}
