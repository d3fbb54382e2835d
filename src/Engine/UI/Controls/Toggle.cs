namespace Engine;

/// <summary>A switch. In a group, only one is on.</summary>
public class Toggle : Control
{
    bool _isOn;
    ToggleGroup? _group;
    Graphic? _mark;

    /// <summary>Told of each real change, by hand or by code.</summary>
    public Listeners<bool> Changed { get; } = new();

    public bool IsOn
    {
        get => _isOn;
        set
        {
            if (_isOn == value)
                return;
            // The one before goes off first, and everybody hears of it, before this one goes on.
            if (value && _group.Exists())
                _group.SwitchTo(this);
            _isOn = value;
            ShowMark();
            Changed.Call(value);
        }
    }

    public ToggleGroup? Group
    {
        get => _group;
        set
        {
            _group = value;
            if (_isOn && _group.Exists())
                _group.SwitchTo(this);
        }
    }

    /// <summary>What is seen only while the switch is on.</summary>
    public Graphic? Mark
    {
        get => _mark;
        set
        {
            _mark = value;
            ShowMark();
        }
    }

    protected override void Use()
    {
        if (!_isOn || !_group.Exists())
            IsOn = !_isOn;
    }

    void ShowMark() => _mark.OrNone()?.Enabled = _isOn;
}
