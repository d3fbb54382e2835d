using System.Numerics;

namespace Lumo;

/// <summary>A shield's seed. It is flung away, and a spring draws it to its piece.</summary>
public sealed class PuzzleShieldEffectController : PuzzleEffectController
{
    const float Stiffness = 10;
    const float Damping = 3.5f;

    Vector2 _velocity;
    float _radius;

    /// <summary>The piece that the seed has reserved; none once it has arrived.</summary>
    public PieceController? Piece { get; private set; }

    Vector2 Way => (Piece!.Place.Position - Place.Position).AsVector2();

    /// <param name="radius">How near to the piece it has to come.</param>
    public void SetTarget(Vector3 from, float radius, PieceController piece)
    {
        // Too small a pool sends a seed off anew in its flight. The piece that it gives up has to be free for others.
        Piece?.CancelShield();
        (Place.Position, _radius, Piece) = (from, radius, piece);
        piece.ReserveShield();
        // The flight decides when the shield lands, so its luck is that of the rules.
        var (sin, cos) = MathF.SinCos(Luck.Rules.NextSingle() * MathF.Tau);
        var kick = MathF.Sqrt(Luck.Rules.NextSingle()) * Way.Length() * (1 + Luck.Rules.NextSingle());
        _velocity = from.AsVector2() + new Vector2(cos, sin) * kick;
    }

    public override void OnClean()
    {
        base.OnClean();
        Piece = null;
    }

    protected override void OnUpdate()
    {
        if (IsRunning && !IsPaused && Piece is not null && !(KeepTarget() && Fly()))
            PuzzleEffectManager.Inst?.CleanEffect(this);
    }

    /// <summary>Looks for another piece if its own is gone. False if none can take a shield.</summary>
    bool KeepTarget()
    {
        if (Piece!.IsShieldReserved)
            return true;
        Piece = PuzzleManager.Inst!.GetShieldTargetPieceList(1).FirstOrDefault();
        return Piece?.ReserveShield() == true;
    }

    /// <summary>False once it has arrived.</summary>
    bool Fly()
    {
        _velocity += (Stiffness * Way - Damping * _velocity) * Time.Delta;
        Place.Position += new Vector3(_velocity * Time.Delta, 0);
        return Way.Length() >= _radius;
    }
}
