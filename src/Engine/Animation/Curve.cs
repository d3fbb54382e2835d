namespace Engine;

/// <summary>
/// Values that change with time. Each key has its time, as many numbers as the curve is wide, and the way in which its
/// value is reached.
/// </summary>
public sealed class Curve
{
    readonly float[] _times;
    readonly float[] _values;
    readonly Ease[] _eases;

    Curve(float[] times, float[] values, Ease[] eases) => (_times, _values, _eases) = (times, values, eases);

    /// <summary>The time of the last key.</summary>
    public float End => _times[^1];

    internal int Width => _values.Length / _times.Length;

    /// <summary>Reads a curve of single numbers, written as in a clip: "0:0 out 0.2:1 in 1:0".</summary>
    public static Curve Read(string text) =>
        Read(text.Split(' ', StringSplitOptions.RemoveEmptyEntries), Ease.Linear, static n => [TextValues.Number(n)]);

    /// <summary>The value at a time, of a curve of single numbers.</summary>
    public float At(float time)
    {
        var value = 0f;
        Sample(time, new Span<float>(ref value));
        return value;
    }

    /// <summary>Reads keys and the words between them; the ease holds until a word names another.</summary>
    internal static Curve Read(IEnumerable<string> words, Ease ease, Func<string, float[]> readValues)
    {
        var (times, values, eases) = (new List<float>(), new List<float[]>(), new List<Ease>());
        foreach (var word in words)
        {
            var colon = word.IndexOf(':');
            if (colon < 0 && Enum.TryParse(word, ignoreCase: true, out ease))
                continue;
            if (colon < 0)
                throw new FormatException($"\"{word}\" is neither a key nor a way to reach one");
            times.Add(TextValues.Number(word[..colon]));
            values.Add(readValues(word[(colon + 1)..]));
            eases.Add(ease);
        }
        if (values.Count == 0 || values.Exists(v => v.Length != values[0].Length))
            throw new FormatException("all keys need the same number of values");
        if (!times.SequenceEqual(times.Order()))
            throw new FormatException("the keys aren't in the order of time");
        return new Curve([.. times], [.. values.SelectMany(v => v)], [.. eases]);
    }

    /// <summary>Computes the values at a time; before the first key and after the last one they are constant.</summary>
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

    /// <summary>The slope at a key. If the track ends where it begins, the end keys get the slope of a loop.</summary>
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
