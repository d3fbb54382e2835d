using System.Numerics;

namespace Lumo;

/// <summary>The glowing line between two bombs of one group.</summary>
public sealed class PieceLinkEffectController : PuzzleEffectController
{
    /// <summary>The part of the line that blinks.</summary>
    public SpriteRenderer Renderer { get; set; } = null!;

    public void SetManager(PieceLinkEffectManager manager) { }

    public void SetPiece(PieceController p1, PieceController p2) { }

    public override void OnInit() { }

    public override void OnClean() { }
}
