using System.Numerics;

namespace Lumo;

/// <summary>The coins of a play. Big unions and long chains earn them, and they count once they have landed.</summary>
public sealed class PuzzleCoinController : BasePuzzleValueController
{
    /// <summary>Bounces the counter by its trigger "update".</summary>
    public Animator? Animator { get; set; }

    public bool HasCoinBall { get; set; } = default!;

    /// <summary>Pays for the piece that brings a union to so many.</summary>
    public void Union(Vector3 pos, int count) { }

    /// <summary>Pays for the bomb that brings a chain to so many.</summary>
    public void Spark(Vector3 pos, int count) { }

    public override void Add(long value) { }
}
