namespace Lumo;

/// <summary>Tabs with the toggles of one group.</summary>
public sealed class UIToggleTab : TabBar<Toggle>
{
    protected override void Listen(Toggle tab, int index) =>
        tab.Changed.Add(isOn =>
        {
            if (isOn)
                ChangeTabIndex(index);
        });
}
