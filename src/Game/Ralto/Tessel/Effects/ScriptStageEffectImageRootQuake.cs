using System.Numerics;

namespace Tamrin.Ralto.Tessel;

/// <summary>Shakes an image to and fro, one swing an interval; the first begins in the middle and takes half of it.</summary>
public sealed class ScriptStageEffectImageRootQuake : ScriptStageEffectImageRootMove
{
    readonly float _interval;
    readonly bool _isRandom;
    float _delay;
    Vector3 _power;
    Vector3 _prevPos;
    Vector3 _nextPos;

    /// <param name="power">How far it swings to each side.</param>
    /// <param name="interval">In seconds.</param>
    /// <param name="isRandom">Most swings then fall short.</param>
    public ScriptStageEffectImageRootQuake(
        float startTime,
        float duration,
        EasingType easing,
        Vector3 power,
        float interval,
        bool isRandom
    )
        : base(startTime, duration, easing, Vector3.Zero, Vector3.Zero)
    {
        (_power, _nextPos, _interval, _isRandom) = (power, power, interval, isRandom);
        _delay = interval / 2;
        Turn();
    }

    protected override Vector3 GetRelativePosition(float progress)
    {
        if (_delay <= 0)
        {
            Turn();
            _delay += _interval;
        }
        _delay -= Time.Delta;
        var swing = _delay <= 0 ? 1 : 1 - _delay / _interval;
        return Vector3.Lerp(_prevPos, _nextPos, Ease(swing));
    }

    void Turn()
    {
        _prevPos = _nextPos;
        _power = -_power;
        _nextPos = _isRandom ? _power * new Vector3(Chance(), Chance(), 1) : _power;
    }

    static float Chance() => float.Lerp(0.1f, 1, Luck.Decoration.NextSingle());
}
