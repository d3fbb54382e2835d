namespace Lumo;

/// <summary>
/// The connecting sign: in the middle of the screen, or in the corner while scenes change. It also blocks touches while
/// the screen is <see cref="Busy"/>.
/// </summary>
public sealed class LoadingIconManager : Component
{
    static LoadingIconManager? _inst;

    readonly List<Busy> _busy = [];
    SceneObject _center = null!;
    SceneObject _right = null!;
    SceneObject _busyScreen = null!;
    bool _isInCorner;

    public static LoadingIconManager Inst => Manager.Find(ref _inst, "ConnectingIconManager is not exists!!");

    public bool Initialized { get; private set; }

    /// <summary>From <see cref="Show"/> until <see cref="Hide"/>. The sign also shows while the screen is <see cref="Busy"/>.</summary>
    public bool IsShowing { get; private set; }

    /// <summary>How many <see cref="Prompt"/>s are open. The sign would cover their text, so it waits for them.</summary>
    internal int OpenPrompts { get; set; }

    /// <summary>Shows the sign and nothing more: the screen still takes touches.</summary>
    public void Show()
    {
        IsShowing = true;
        _isInCorner = SceneChanger.Inst.IsLoading;
        Refresh();
    }

    public void Hide()
    {
        IsShowing = false;
        Refresh();
    }

    internal void Add(Busy busy)
    {
        _busy.Add(busy);
        Refresh();
    }

    internal void Remove(Busy busy) => _busy.Remove(busy);

    protected override void OnStart()
    {
        var canvas = Scenes.Need("CommonCanvas");
        canvas.Survive();
        _center = canvas.Need("load_text_center");
        _right = canvas.Need("load_text_rightdonw");
        _busyScreen = canvas.Need("BusyScreen");
        Initialized = true;
    }

    protected override void OnLateUpdate() => Refresh();

    void Refresh()
    {
        // The latest decides: what a silent one waits for is a show.
        var busy = _busy.FindLast(static busy => busy.IsBlocking);
        var hasSign = busy is { IsSilent: false };
        var isInCorner = IsShowing ? _isInCorner : SceneChanger.Inst.IsLoading;
        _busyScreen.Active = busy is not null;
        _right.Active = isInCorner && (hasSign || IsShowing);
        _center.Active = !isInCorner && (hasSign || IsShowing && OpenPrompts == 0);
    }
}
