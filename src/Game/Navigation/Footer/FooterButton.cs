using System.Numerics;

namespace Lumo;

/// <summary>
/// One of the large buttons at the foot of the screen. It holds a stack of entries; the top one decides its picture, its
/// action and whether it stands before or behind the dialogs. <see cref="HomeDialog"/> pushes and pops for a dialog.
/// </summary>
public sealed partial class FooterButton
{
    static readonly Vector2 LeftBadgeOffset = new(-30, 85);
    static readonly Vector2 RightBadgeOffset = new(30, 85);

    readonly List<FooterButtonInfo> _stack = [];
    readonly SceneObject _charaObject;
    readonly SceneObject _eventOpenObject;
    readonly SceneObject _gachaObject;
    readonly SceneObject _tutorialMissionObject;

    /// <summary>Builds the button, which stays hidden until its first entry.</summary>
    public FooterButton(SceneObject parent, string name, Vector2 position)
    {
        Object = Template.Load("Screens/Home/Footer/FooterButton")!.Create(parent);
        Object.Name = name;
        Object.Place.AnchoredPosition = position;
        Object.Hide();
        Object.Need<Button>().Clicked.Add(() => _stack[^1].Action?.Invoke());
        Controller = Object.Need<ButtonController>();
        _charaObject = AddBadge("Buttons/HomeFooterCharaIcon", Vector2.Zero);
        _charaObject.Name = "CharaIcon";
        _eventOpenObject = AddBadge("Screens/Home/ImageFooterEventOpen", LeftBadgeOffset);
        _gachaObject = AddBadge("Screens/Home/ImageFooterGacha", RightBadgeOffset);
        _tutorialMissionObject = AddBadge("Screens/Home/ImageFooterTutorialMission", RightBadgeOffset);
    }

    public SceneObject Object { get; }
    public ButtonController Controller { get; }

    /// <summary>Setting it moves the button without a push, until the next push or pop.</summary>
    public int SortOrder
    {
        get => Controller.SortOrder;
        set => Controller.SortOrder = value;
    }

    /// <summary>
    /// Pushes an entry and makes it the current one, unless a dialog above has the button already: one below may come to
    /// its entry late.
    /// </summary>
    public FooterButtonInfo Add(string spriteName, int sortOrder, Action? action)
    {
        var entry = new FooterButtonInfo(spriteName, sortOrder, action);
        var above = _stack.FindIndex(other => other.SortOrder > sortOrder);
        _stack.Insert(above < 1 ? _stack.Count : above, entry);
        if (_stack[^1] == entry)
            ApplyTop();
        return entry;
    }

    /// <summary>Pops the top entry, unless it is the last.</summary>
    public void Remove()
    {
        if (_stack.Count > 1)
            Remove(_stack[^1]);
    }

    /// <summary>Takes this entry out, wherever it lies. One that has gone already changes nothing.</summary>
    public void Remove(FooterButtonInfo entry)
    {
        var index = _stack.IndexOf(entry);
        if (index < 1)
            return;
        _stack.RemoveAt(index);
        if (index == _stack.Count)
            ApplyTop();
    }

    /// <summary>Returns to the bottom entry.</summary>
    public void RemoveAll()
    {
        while (_stack.Count > 1)
            Remove();
    }

    public int GetCurrentStackSize() => _stack.Count;

    /// <summary>Lowers the button behind every dialog.</summary>
    public void ResetSortOrder()
    {
        if (_stack.Count > 0)
            SortOrder = AppDefine.SortOrder.INACTIVE_BUTTON;
    }

    /// <summary>Gives the button its top entry's order again.</summary>
    public void ReinStateSortOrder()
    {
        if (_stack.Count > 0)
            SortOrder = _stack[^1].SortOrder;
    }

    /// <summary>Shows the badges that belong to a picture of the button.</summary>
    public partial void UpdateImage(string spriteName);

    /// <summary>Looks at the top entry's badges again, after the player's state has changed.</summary>
    public void UpdateImage() => UpdateImage(_stack[^1].SpriteName);

    void ApplyTop()
    {
        var top = _stack[^1];
        UpdateImage(top.SpriteName);
        Object.Show();
        Controller.SetSprite(top.SpriteName);
        SortOrder = top.SortOrder;
        Animate(invites: top.SpriteName is AppDefine.ButtonName.CenterPlay or AppDefine.ButtonName.CenterStart);
        KeepBack(spends: top.SpriteName == AppDefine.ButtonName.CenterStart);
    }

    void Animate(bool invites)
    {
        Object.Need("Glints").Active = invites;
        var animator = Object.Need<Animator>();
        animator.Set("invites", invites);
        animator.Play("Come");
    }

    /// <summary>Where a play is prepared, its start takes the place of the button that has led there, and pays at once.</summary>
    void KeepBack(bool spends)
    {
        var late = Object.Need<LateButton>();
        late.Enabled = false;
        late.Enabled = spends;
    }

    SceneObject AddBadge(string path, Vector2 offset)
    {
        var template = Template.Load(path)!;
        var badge = template.Create(Object);
        badge.Name = template.Name;
        badge.Place.AnchoredPosition += offset;
        badge.Hide();
        return badge;
    }

    public sealed class FooterButtonInfo(string spriteName, int sortOrder, Action? action)
    {
        public string SpriteName => spriteName;
        public int SortOrder => sortOrder;
        public Action? Action => action;
    }
}
