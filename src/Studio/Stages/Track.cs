using System.Globalization;

namespace Studio.Stages;

/// <summary>
/// A number that may change during a shot. Written as 40 it stays; 40>90 goes there gently, and further values follow
/// in equal steps of time.
/// </summary>
public sealed class Track
{
    readonly float[] _values;

    Track(float[] values) => _values = values;

    public static Track? Parse(string text)
    {
        var parts = text.Split('>');
        var values = new float[parts.Length];
        for (var i = 0; i < parts.Length; i++)
            if (!float.TryParse(parts[i], CultureInfo.InvariantCulture, out values[i]))
                return null;
        return new Track(values);
    }

    /// <summary>The value at a point of the shot, from 0 at its beginning to 1 at its end.</summary>
    public float At(float progress)
    {
        var steps = _values.Length - 1;
        var step = Math.Clamp((int)(progress * steps), 0, Math.Max(0, steps - 1));
        var share = Math.Clamp(progress * steps - step, 0, 1);
        var next = _values[Math.Min(step + 1, steps)];
        return _values[step] + (next - _values[step]) * share * share * (3 - 2 * share);
    }
}
