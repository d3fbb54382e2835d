using System.Numerics;

namespace Lumo;

/// <summary>
/// An attack's ball. It flies from its target to where it was started: it drifts out, turns, homes in, and rests.
/// </summary>
public sealed class PuzzleShieldEffectVsController : PuzzleEffectController
{
    // The shares of its lifetime that drifting, turning and homing take.
    const float SPLIT_PROGRESS1 = 0.3f;
    const float SPLIT_PROGRESS2 = 0.3f;
    const float SPLIT_PROGRESS3 = 0.3f;

    // Radians; it never sets out straight to the right, where the screen ends.
    const float MinAngle = 0.6f;
    const float MaxAngle = 5.969026f;

    // The world's units and frames.
    const float FirstSpeed = 1 / 30f;
    const float DriftBrake = 0.98f;
    const float TurnPull = 1 / 100f;
    const float TurnBrake = 0.95f;
    const float Scatter = 0.05f;

    Vector3 _pos;
    Vector3 _end;
    Vector3 _speed;
    bool _isLastInited;

    public override void OnInit()
    {
        base.OnInit();
        _isLastInited = false;
        var (sin, cos) = MathF.SinCos(Between(MinAngle, MaxAngle));
        _speed = new Vector3(cos, sin, 0) * FirstSpeed;
    }

    public override void SetTarget(Vector3 target)
    {
        base.SetTarget(target);
        _end = Place.Position + new Vector3(Between(-Scatter, Scatter), Between(-Scatter, Scatter), 0);
        Place.Position = _pos = target;
    }

    protected override void OnUpdateMove(float progress)
    {
        if (progress <= SPLIT_PROGRESS1)
            _pos += _speed *= DriftBrake;
        else if (progress <= SPLIT_PROGRESS1 + SPLIT_PROGRESS2)
            _pos += _speed = (_speed + Directions.Of(_end - _pos) * TurnPull) * TurnBrake;
        else
            HomeIn((progress - SPLIT_PROGRESS1 - SPLIT_PROGRESS2) / SPLIT_PROGRESS3);
        Place.Position = _pos;
    }

    static float Between(float least, float most) => float.Lerp(least, most, Luck.Decoration.NextSingle());

    void HomeIn(float progress)
    {
        if (!_isLastInited)
            (Distance, _isLastInited) = (Vector3.Distance(_pos, _end), true);
        _pos = Approach(_pos, _end, MathF.Min(1, progress));
    }
}
