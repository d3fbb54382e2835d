namespace Lumo;

/// <summary>The doors that hide the change from one room to another. They take all touches for as long as they exist.</summary>
public sealed class RoomDoors : Component
{
    const string PATH = "Screens/FriendRoom/RoomDoors";
    const string Chime = "se_door_chime";

    /// <summary>The doors stay shut at least so many seconds, so that their plate can be read.</summary>
    const float ShutSeconds = 0.55f;

    double _shutAt;

    public static RoomDoors Create() => Template.Load(PATH)!.Create().Need<RoomDoors>();

    /// <param name="owner">Whose room lies behind them.</param>
    public Routine Shut(string owner) => Start(Shutting(owner));

    /// <summary>Opens the doors and destroys them.</summary>
    public Routine Open() => Start(Opening());

    // The connecting sign would lie upon the plate.
    protected override void OnEnable() => LoadingIconManager.Inst.IsReplaced = true;

    protected override void OnDisable() => LoadingIconManager.Inst.IsReplaced = false;

    IEnumerator<Wait> Shutting(string owner)
    {
        Object.Need<Label>("TextOwner").Text = owner;
        var loading = SoundManager.Inst.PreloadForScene(Chime);
        SoundManager.Inst.PlaySE(AppDefine.SE.RANKING_SLIDE);
        yield return Start(Move("Shut"));
        yield return loading;
        SoundManager.Inst.PlaySE(Chime);
        _shutAt = Time.RealNow;
    }

    IEnumerator<Wait> Opening()
    {
        yield return Wait.Until(() => Time.RealNow >= _shutAt + ShutSeconds);
        yield return Start(Move("Open"));
        Object.Destroy();
    }

    IEnumerator<Wait> Move(string state)
    {
        var animator = Object.Need<Animator>();
        animator.Play(state);
        yield return Wait.Frame;
        yield return new WaitForAnimation(animator);
    }
}
