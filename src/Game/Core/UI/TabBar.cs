namespace Lumo;

/// <summary>Switches between panels, with one control a tab. The current tab's own control is out of use.</summary>
public abstract class TabBar<T> : Component
    where T : Control
{
    int _currentTabIndex;

    /// <summary>The tabs' controls, in order.</summary>
    public T[] Tabs { get; set; } = [];

    /// <summary>The panel of each tab.</summary>
    public SceneObject[] Contents { get; set; } = [];

    public Listeners<int> OnChangeTab { get; } = new();

    /// <summary>Only keeps the number; <see cref="ChangeTabIndex"/> shows the panel.</summary>
    public int CurrentTabIndex
    {
        get => _currentTabIndex;
        set => _currentTabIndex = Math.Clamp(value, 0, Math.Max(Contents.Length - 1, 0));
    }

    public SceneObject CurrentContent => Contents[_currentTabIndex];

    public virtual void ChangeTabIndex(int index)
    {
        CurrentTabIndex = index;
        Show();
        OnChangeTab.Call(_currentTabIndex);
    }

    protected override void OnStart()
    {
        for (var i = 0; i < Tabs.Length; i++)
            Listen(Tabs[i], i);
        Show();
    }

    protected abstract void Listen(T tab, int index);

    void Show()
    {
        for (var i = 0; i < Contents.Length; i++)
        {
            Contents[i].Active = i == _currentTabIndex;
            if (i < Tabs.Length)
                Tabs[i].Interactable = i != _currentTabIndex;
        }
    }
}
