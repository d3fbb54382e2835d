using System.Numerics;

namespace Studio.Sounds;

/// <summary>A sine oscillator, run in blocks within which the pitch is constant and the level changes linearly.</summary>
sealed class Wave
{
    public const int Block = 32;

    // The phase steps within a block. They are computed again only when the pitch changes.
    readonly float[] _cos = new float[Block];
    readonly float[] _sin = new float[Block];
    double _frequency;
    double _phase;

    public void AddTo(Span<float> block, double frequency, float from, float to)
    {
        if (frequency != _frequency)
            Turn(frequency);
        var (sin, cos) = Math.SinCos(_phase);
        var (level, change) = (new Vector<float>(from), (to - from) / Block);
        level += Vector<float>.Indices * change;
        for (var i = 0; i < Block; i += Vector<float>.Count)
        {
            var tone = new Vector<float>(_cos, i) * (float)sin + new Vector<float>(_sin, i) * (float)cos;
            (new Vector<float>(block[i..]) + tone * level).CopyTo(block[i..]);
            level += new Vector<float>(change * Vector<float>.Count);
        }
        _phase = (_phase + Block * Math.Tau * frequency / Recording.Rate) % Math.Tau;
    }

    void Turn(double frequency)
    {
        _frequency = frequency;
        var (stepSin, stepCos) = Math.SinCos(Math.Tau * frequency / Recording.Rate);
        var (sin, cos) = (0.0, 1.0);
        for (var i = 0; i < Block; i++)
        {
            (_sin[i], _cos[i]) = ((float)sin, (float)cos);
            (sin, cos) = (sin * stepCos + cos * stepSin, cos * stepCos - sin * stepSin);
        }
    }
}
