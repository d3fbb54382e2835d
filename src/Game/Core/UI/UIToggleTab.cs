namespace Lumo;

/// <summary>Tabs with the toggles of one group.</summary>
public sealed class UIToggleTab : TabBar<Toggle>
{
    /// <summary>Set while code switches a toggle, whose change must not count as a tap.</summary>
    bool _isSelecting;

    protected override void Listen(Toggle tab, int index) =>
        tab.Changed.Add(isOn =>
        {
            if (isOn && !_isSelecting)
                ChangeTabIndex(index);
        });

    /// <summary>Switches the toggles too: one that stayed on after a choice by code would ignore the next tap.</summary>
    protected override void Select(TabElement element, bool isCurrent)
    {
        base.Select(element, isCurrent);
        _isSelecting = true;
        element.Tab?.IsOn = isCurrent;
        _isSelecting = false;
    }
}
