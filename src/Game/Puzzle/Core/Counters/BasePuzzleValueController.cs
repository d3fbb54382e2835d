namespace Lumo;

/// <summary>One counter of a play. Its digits run towards the true value, and it remembers its highest one.</summary>
public class BasePuzzleValueController : Component
{
    /// <summary>The speed at which the digits catch up, in gaps a second: a quarter of the gap each frame.</summary>
    const float CatchUpRate = 0.25f * 60;

    /// <summary>No value equals this, so the first frame writes the digits even for 0.</summary>
    const long NothingShown = -1;

    long _value;
    long _high;
    long _displayValue = NothingShown;

    /// <summary>Holds the digits of all counters at once; their values may still change.</summary>
    public static bool IsPause { get; set; } = true;

    public SpriteFontController? Text { get; set; }

    public virtual long Value
    {
        get => _value;
        set
        {
            _value = Math.Max(0, value);
            _high = Math.Max(_high, _value);
        }
    }

    public virtual long High
    {
        get => Math.Max(_value, _high);
        set => _high = value;
    }

    public virtual string Display => Format(_displayValue);

    public virtual string HighDisplay => Format(Math.Max(_displayValue, _high));

    public bool HasDisplayDiff => _value != _displayValue;

    public virtual void Add(long value) => Value += value;

    /// <summary>Begins at 0 again. The highest value stays.</summary>
    public void Clear() => (_value, _displayValue) = (0, NothingShown);

    /// <summary>Shows the true value at once. The digits would otherwise stand short of it for as long as time does.</summary>
    public void CatchUp()
    {
        _displayValue = _value;
        Text?.Text = Display;
    }

    protected override void OnUpdate()
    {
        if (IsPause || !HasDisplayDiff || Time.Delta <= 0)
            return;
        var step = Time.Delta * (_value - _displayValue) * CatchUpRate;
        _displayValue =
            step > 0
                ? Math.Min(_value, _displayValue + (long)MathF.Max(1, step))
                : Math.Max(_value, _displayValue + (long)MathF.Min(-1, step));
        Text?.Text = Display;
    }

    static string Format(long value) => $"{value:N0}";
}
