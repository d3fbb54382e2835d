using static Lumo.DialogManager;

namespace Lumo;

/// <summary>Shows while a play is paused: the volumes, and the ways on. The volumes are saved when it closes.</summary>
public sealed class PauseMenuDialog : BaseDialog
{
    public const string PATH = "Dialogs/PauseMenuDialog";
    public const string Title = "ひとやすみ";

    static AppData Settings => Common.Inst.AppData;

    public void OnButtonHome() => Answer(InputType.PAUSE_MENU_TO_HOME);

    public void OnButtonRedo() => Answer(InputType.PAUSE_MENU_RETRY);

    public void OnButtonContinue() => Answer(InputType.PAUSE_MENU_BACK);

    public override void Open(DialogType buttonType, DialogParams param)
    {
        base.Open(buttonType, param);
        Bind("SliderBGM", Settings.SoundBGM, static volume => Settings.SoundBGM = volume);
        Bind("SliderSE", Settings.SoundSE, static volume => Settings.SoundSE = volume);
        Start(ShowContinueButton());
    }

    public override IEnumerator<Wait> Close(CloseType closeType)
    {
        Common.Inst.SaveAppData();
        return base.Close(closeType);
    }

    /// <summary>Who closes the game from here has set the volumes all the same.</summary>
    protected override void OnQuit() => Common.Inst.SaveAppData();

    void Bind(string name, int volume, Action<int> store)
    {
        var slider = Object.Need<Slider>(name);
        slider.Value = volume;
        slider.Changed.Add(value =>
        {
            store((int)value);
            SoundManager.Inst.UpdateVolume();
        });
    }

    IEnumerator<Wait> ShowContinueButton()
    {
        yield return new WaitForAnimation(_animator);
        Object.Need("ButtonContinue").Show();
    }
}
