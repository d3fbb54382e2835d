namespace Lumo;

/// <summary>Tabs with buttons, some of which may be closed for now.</summary>
public sealed class UITab : TabBar<Button>
{
    public void SetEnableTab(int index, bool enabled) => GetTabElement(index)?.Enabled = enabled;

    public override void ChangeTabIndex(int index)
    {
        if (GetTabElement(index) is not { Enabled: false })
            base.ChangeTabIndex(index);
    }

    protected override void Listen(Button tab, int index) => tab.Clicked.Add(() => ChangeTabIndex(index));
}
