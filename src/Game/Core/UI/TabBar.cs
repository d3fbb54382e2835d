namespace Lumo;

/// <summary>
/// Switches between panels, with one control a tab. The current tab's own control is out of use, so it must carry no
/// <see cref="ButtonController"/>, which would bring it back a second later.
/// </summary>
public abstract class TabBar<T> : Component
    where T : Control
{
    TabElement[]? _tabElements;
    int _currentTabIndex;

    /// <summary>The tabs' controls, in order.</summary>
    public T[] Tabs { get; set; } = [];

    /// <summary>The panel of each tab.</summary>
    public SceneObject[] Contents { get; set; } = [];

    public Listeners<int> OnChangeTab { get; } = new();

    /// <summary>Setting it only stores the number; <see cref="ChangeTabIndex"/> shows the panel.</summary>
    public int CurrentTabIndex
    {
        get => _currentTabIndex;
        set => _currentTabIndex = Math.Clamp(value, 0, Math.Max(Contents.Length - 1, 0));
    }

    public SceneObject CurrentContent => Contents[_currentTabIndex];

    /// <summary>A panel may have no control; only code shows it then.</summary>
    TabElement[] TabElements =>
        _tabElements ??= [.. Contents.Select((panel, i) => new TabElement(Tabs.ElementAtOrDefault(i), panel))];

    /// <summary>A tab by its number, or none.</summary>
    public TabElement? GetTabElement(int index) => TabElements.ElementAtOrDefault(index);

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

    protected virtual void Select(TabElement element, bool isCurrent)
    {
        element.Tab?.Interactable = !isCurrent;
        element.Content.Active = isCurrent;
    }

    void Show()
    {
        for (var i = 0; i < TabElements.Length; i++)
            Select(TabElements[i], i == _currentTabIndex);
    }

    /// <summary>A control and the panel that it shows.</summary>
    public sealed class TabElement(T? tab, SceneObject content)
    {
        public T? Tab { get; } = tab;

        public SceneObject Content { get; } = content;

        /// <summary>Whether the tab can be chosen.</summary>
        public bool Enabled { get; set; } = true;
    }
}
