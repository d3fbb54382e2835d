namespace Lumo;

/// <summary>Tabs with the toggles of one group.</summary>
public sealed class UIToggleTab : TabBar<Toggle>
{
    protected override void Listen(Toggle tab, int index) =>
        tab.Changed.Add(isOn =>
        {
            if (isOn && index != CurrentTabIndex)
                ChangeTabIndex(index);
        });

    /// <summary>The toggles follow a choice by code; one left on could not be tapped on again.</summary>
    protected override void Select(TabElement element, bool isCurrent)
    {
        base.Select(element, isCurrent);
        element.Tab?.IsOn = isCurrent;
    }
}
