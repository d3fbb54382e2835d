using System.Globalization;
using System.Numerics;

namespace Tamrin.Ralto.Utils;

/// <summary>
/// A number kept between a least and a greatest value, which remembers whether it was set since it was last looked at.
/// </summary>
public struct RangeValue<T>
    where T : struct, INumber<T>
{
    public T Min;
    public T Max;

    /// <summary>Writing it directly skips the limits and is not noticed by <see cref="CheckUpdated"/>.</summary>
    public T Value;

    bool _updated;

    public RangeValue(T min, T max, T value)
    {
        Min = min;
        Max = max;
        Update(value);
    }

    /// <summary>From zero to a greatest value, and full.</summary>
    public RangeValue(T max)
        : this(T.Zero, max, max) { }

    public readonly bool IsMin => Value <= Min;

    public readonly bool IsMax => Value >= Max;

    /// <summary>How far the value lies between its limits, from 0 to 1.</summary>
    public readonly float MaxRatio => float.CreateTruncating(Value - Min) / float.CreateTruncating(Max - Min);

    /// <summary>The same, to be set as well.</summary>
    public float Ratio
    {
        readonly get => MaxRatio;
        set => Update(Min + T.CreateTruncating(float.CreateTruncating(Max - Min) * value));
    }

    public T Update(T value)
    {
        Value = value;
        return Adjust();
    }

    public T Increase(T difference) => Update(Value + difference);

    public T Decrease(T difference) => Update(Value - difference);

    public T ForceMin() => Value = Mark(Min);

    public T ForceMax() => Value = Mark(Max);

    /// <summary>Brings the value back between the limits.</summary>
    public T Adjust()
    {
        // If Min lies above Max, a value above Max becomes Max.
        if (Value > Max)
            Value = Max;
        else if (Value < Min)
            Value = Min;
        return Mark(Value);
    }

    /// <summary>Whether the value was set since the last call.</summary>
    public bool CheckUpdated()
    {
        var updated = _updated;
        _updated = false;
        return updated;
    }

    public override readonly string ToString() => Value.ToString(null, CultureInfo.InvariantCulture);

    /// <summary>"1st", "2nd", "3rd", and "th" for all others, 21 included.</summary>
    public readonly string ToOrdinalNumber() =>
        ToString() switch
        {
            "1" => "1st",
            "2" => "2nd",
            "3" => "3rd",
            var number => number + "th",
        };

    T Mark(T value)
    {
        _updated = true;
        return value;
    }
}
