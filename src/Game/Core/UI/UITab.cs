namespace Lumo;

/// <summary>Tabs with buttons, some of which may be closed for now.</summary>
public sealed class UITab : TabBar<Button>
{
    readonly HashSet<int> _closedTabs = [];

    public void SetEnableTab(int index, bool enabled)
    {
        if (enabled)
            _closedTabs.Remove(index);
        else
            _closedTabs.Add(index);
    }

    public override void ChangeTabIndex(int index)
    {
        if (!_closedTabs.Contains(index))
            base.ChangeTabIndex(index);
    }

    protected override void Listen(Button tab, int index) => tab.Clicked.Add(() => ChangeTabIndex(index));
}
