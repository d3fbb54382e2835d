namespace Engine;

/// <summary>Toggles of which one at most is on. Only another one switches it off.</summary>
public sealed class ToggleGroup : Component
{
    Toggle? _current;

    /// <summary>The toggle that is on, or none.</summary>
    public Toggle? Current => _current is { IsGone: false, IsOn: true } ? _current : null;

    internal void SwitchTo(Toggle toggle)
    {
        var last = Current;
        _current = toggle;
        if (last is not null && last != toggle)
            last.IsOn = false;
    }
}
