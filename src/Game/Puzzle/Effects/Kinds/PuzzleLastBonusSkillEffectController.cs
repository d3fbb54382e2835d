using System.Numerics;

namespace Lumo;

/// <summary>
/// A star of the last bonus. It flies the other way round: from its target, which is the skill, to where it was started.
/// It drifts out, turns, darts to its piece and rests there.
/// </summary>
public sealed class PuzzleLastBonusSkillEffectController : PuzzleEffectController
{
    /// <summary>The shares of its lifetime at which drift, turn and dart are over.</summary>
    const float DriftEnd = 0.2f;
    const float TurnEnd = 0.4f;
    const float DartEnd = 0.9f;

    /// <summary>The directions in which it may set out, in radians.</summary>
    const float MinAngle = 0.6f;
    const float MaxAngle = 1.9f * MathF.PI;

    // The star's motion, per frame.
    const float StartSpeed = 1 / 30f;
    const float DriftDrag = 0.98f;
    const float TurnPull = 0.01f;
    const float TurnDrag = 0.95f;

    Vector3 _end;
    Vector3 _speed;
    bool _isDarting;

    public override void OnInit()
    {
        base.OnInit();
        if (Target is not { } start)
            return;
        var (sin, cos) = MathF.SinCos(float.Lerp(MinAngle, MaxAngle, Luck.Decoration.NextSingle()));
        (_end, _speed, _isDarting) = (Place.Position, new Vector3(cos, sin, 0) * StartSpeed, false);
        Place.Position = start;
    }

    protected override void OnUpdateMove(float progress)
    {
        if (progress <= DriftEnd)
            Place.Position += _speed *= DriftDrag;
        else if (progress <= TurnEnd)
            Place.Position += _speed = (_speed + Directions.Of(_end - Place.Position) * TurnPull) * TurnDrag;
        else if (progress <= DartEnd)
            Dart((progress - TurnEnd) / (DartEnd - TurnEnd));
    }

    void Dart(float progress)
    {
        if (!_isDarting)
            (Distance, _isDarting) = (Vector3.Distance(Place.Position, _end), true);
        Place.Position = Approach(Place.Position, _end, progress);
    }
}
