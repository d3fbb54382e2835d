using System.Numerics;

namespace Lumo;

/// <summary>The glowing line between two bombs of one group.</summary>
public sealed class PieceLinkEffectController : PuzzleEffectController
{
    const float MinAlpha = 0.3f;
    const float MaxAlpha = 0.7f;

    PieceLinkEffectManager? _linkEffectManager;
    PieceController? _piece1;
    PieceController? _piece2;
    float _blinkTime;

    /// <summary>The part of the line that blinks.</summary>
    public SpriteRenderer Renderer { get; set; } = null!;

    public void SetManager(PieceLinkEffectManager manager) => _linkEffectManager = manager;

    public void SetPiece(PieceController p1, PieceController p2)
    {
        (_piece1, _piece2) = (p1, p2);
        Span(p1, p2);
    }

    public override void OnInit()
    {
        base.OnInit();
        Place.LocalScale = new Vector3(PuzzleManager.Inst!.Settings.PieceSize);
        _blinkTime = 0;
    }

    public override void OnClean()
    {
        base.OnClean();
        _linkEffectManager?.RemoveEffect(this);
        _piece1 = _piece2 = null;
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (_piece1 is null || _piece2 is null || IsPaused)
            return;
        if (HasLeft(_piece1) || HasLeft(_piece2))
        {
            PuzzleEffectManager.Inst?.CleanEffect(this);
            return;
        }
        Span(_piece1, _piece2);
        _blinkTime += Time.Delta;
        var blink = MathF.Abs(MathF.Sin(_blinkTime * MathF.PI));
        Renderer.Color = Renderer.Color.WithAlpha(float.Lerp(MinAlpha, MaxAlpha, blink));
    }

    static bool HasLeft(PieceController piece) => piece.IsFree || piece.IsSparked;

    void Span(PieceController first, PieceController second)
    {
        var (from, to) = (first.Place.LocalPosition, second.Place.LocalPosition);
        Pos = (from + to) / 2;
        Place.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Atan2(to.Y - from.Y, to.X - from.X));
    }
}
