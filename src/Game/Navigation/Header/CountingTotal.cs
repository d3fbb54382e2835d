namespace Lumo;

/// <summary>A balance in the header, which counts its way to each new value while its icon hops.</summary>
sealed class CountingTotal(Label text, Animator icon, int most)
{
    /// <summary>Seconds that a count takes.</summary>
    const float VISUAL_ANIMATION_TIME = 0.5f;

    int _start;
    int _shown;
    int _end;
    float _timer;

    public bool IsCounting => _shown != _end;

    public void Show(int total)
    {
        _end = Math.Clamp(total, 0, most);
        Write(_end);
    }

    public void CountTo(int total) => (_start, _end, _timer) = (_shown, Math.Clamp(total, 0, most), 0);

    public void Advance(float seconds)
    {
        if (!IsCounting)
            return;
        if (_timer == 0)
            icon.Play("Hop");
        _timer += seconds;
        Write((int)double.Lerp(_start, _end, Math.Min(_timer / VISUAL_ANIMATION_TIME, 1)));
    }

    void Write(int value)
    {
        _shown = value;
        text.Text = $"{value:N0}";
    }
}
