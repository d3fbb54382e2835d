namespace Engine;

/// <summary>
/// The keyed values of one property of one object. Each key has its time, as many numbers as the track is wide, and
/// the way in which its value is reached.
/// </summary>
public sealed class Track
{
    readonly float[] _times;
    readonly float[] _values;
    readonly Ease[] _eases;

    internal Track(TrackTarget target, float[] times, float[] values, Ease[] eases)
    {
        Target = target;
        (_times, _values, _eases) = (times, values, eases);
    }

    /// <summary>What the track moves.</summary>
    internal TrackTarget Target { get; }

    /// <summary>The time of the last key.</summary>
    public float End => _times[^1];

    internal int Width => _values.Length / _times.Length;

    /// <summary>Reckons the values at a time; before the first key and after the last one they stand still.</summary>
    internal void Sample(float time, Span<float> into)
    {
        var next = 0;
        while (next < _times.Length && _times[next] <= time)
            next++;
        if (next == 0 || next == _times.Length)
        {
            ValuesOf(Math.Max(next - 1, 0)).CopyTo(into);
            return;
        }
        var share = (time - _times[next - 1]) / (_times[next] - _times[next - 1]);
        if (_eases[next] == Ease.Flow)
            Flow(next, share, into);
        else
            Mix(ValuesOf(next - 1), ValuesOf(next), Easing.Apply(_eases[next], share), into);
    }

    ReadOnlySpan<float> ValuesOf(int key) => _values.AsSpan(key * Width, Width);

    static void Mix(ReadOnlySpan<float> from, ReadOnlySpan<float> to, float share, Span<float> into)
    {
        for (var i = 0; i < into.Length; i++)
            into[i] = from[i] + (to[i] - from[i]) * share;
    }

    /// <summary>A cubic curve whose slope at each key follows the keys beside it.</summary>
    void Flow(int next, float t, Span<float> into)
    {
        var length = _times[next] - _times[next - 1];
        var (t2, t3) = (t * t, t * t * t);
        for (var i = 0; i < into.Length; i++)
        {
            var (from, to) = (Value(next - 1, i), Value(next, i));
            into[i] =
                (2 * t3 - 3 * t2 + 1) * from
                + (t3 - 2 * t2 + t) * length * Slope(next - 1, i)
                + (3 * t2 - 2 * t3) * to
                + (t3 - t2) * length * Slope(next, i);
        }
    }

    float Value(int key, int part) => _values[key * Width + part];

    /// <summary>At the ends the curve goes on as if the track began again, if it ends where it begins.</summary>
    float Slope(int key, int part)
    {
        var last = _times.Length - 1;
        if (key > 0 && key < last)
            return (Value(key + 1, part) - Value(key - 1, part)) / (_times[key + 1] - _times[key - 1]);
        if (last < 2 || Value(0, part) != Value(last, part))
            return 0;
        return (Value(1, part) - Value(last - 1, part)) / (_times[1] - _times[0] + _times[last] - _times[last - 1]);
    }
}
