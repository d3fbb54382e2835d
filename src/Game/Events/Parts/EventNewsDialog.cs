namespace Lumo;

/// <summary>Announces good news of an event, with a fanfare. The footer closes it.</summary>
public abstract class EventNewsDialog : BaseDialog
{
    public const string PresentText = "プレゼント！";
    public const string AllClearText = "全クリアおめでとう！";

    public string Fanfare { get; set; } = AppDefine.SE.EVENT_02;

    /// <summary>Particles, which don't fade with the window.</summary>
    public SceneObject Effects { get; set; } = null!;

    public override void Open(DialogManager.DialogType buttonType, DialogParams param)
    {
        base.Open(buttonType, param);
        SoundManager.Inst.PlayOnceLoaded(Fanfare);
    }

    public override IEnumerator<Wait> Close(DialogManager.CloseType closeType)
    {
        Effects.Hide();
        return base.Close(closeType);
    }
}
