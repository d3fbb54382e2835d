using System.Numerics;

namespace Lumo;

/// <summary>Shakes the play's camera. Blasts add up, and the shaking dies down evenly.</summary>
public sealed class PuzzleShakeController : Component
{
    const float MaxTimeLeft = 0.5f;
    const float ReverseInterval = 0.02f;

    /// <summary>How far the camera swings at the most.</summary>
    static readonly Vector3 Swing = new(0.05f, 0.1f, 0);

    Vector3 _cameraPos;
    float _shakeTimeLeft;
    float _shakeReverseTimeLeft;
    bool _shakeIsReverse;

    /// <param name="power">Seconds that the shaking lasts longer.</param>
    public void TriggerShake(float power) =>
        (_shakeTimeLeft, _shakeReverseTimeLeft) = (MathF.Min(_shakeTimeLeft + power, MaxTimeLeft), float.MaxValue);

    protected override void OnCreate() => _cameraPos = Place.Position;

    protected override void OnUpdate()
    {
        if (_shakeTimeLeft <= 0)
            return;
        _shakeTimeLeft = MathF.Max(0, _shakeTimeLeft - Time.Delta);
        if (_shakeReverseTimeLeft - _shakeTimeLeft > ReverseInterval)
            (_shakeReverseTimeLeft, _shakeIsReverse) = (_shakeTimeLeft, !_shakeIsReverse);
        Place.Position = _cameraPos + Swing * (_shakeTimeLeft / MaxTimeLeft * (_shakeIsReverse ? 1 : -1));
    }
}
