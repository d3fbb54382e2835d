namespace Lumo;

/// <summary>The sign that the app waits for the server: in the middle, or in the corner while scenes change.</summary>
public sealed class LoadingIconManager : Component
{
    static LoadingIconManager? _inst;

    SceneObject _center = null!;
    SceneObject _right = null!;

    public static LoadingIconManager Inst => Manager.Find(ref _inst, "ConnectingIconManager is not exists!!");

    public bool Initialized { get; private set; }

    public bool IsShowing { get; private set; }

    public void Show()
    {
        IsShowing = true;
        var changesScene = SceneChanger.Inst.IsLoading;
        _right.Active = changesScene;
        _center.Active = !changesScene;
    }

    public void Hide()
    {
        IsShowing = false;
        _right.Hide();
        _center.Hide();
    }

    protected override void OnStart()
    {
        var canvas = Scenes.Need("CommonCanvas");
        canvas.Survive();
        _center = canvas.Need("load_text_center");
        _right = canvas.Need("load_text_rightdonw");
        Initialized = true;
    }
}
