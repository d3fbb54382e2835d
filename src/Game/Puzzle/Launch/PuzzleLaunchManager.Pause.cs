using static Lumo.AppDefine;
using static Lumo.BaseDialog;
using static Lumo.DialogManager;

namespace Lumo;

// The pause menu, which also opens when the window comes back from being minimised.
public sealed partial class PuzzleLaunchManager
{
    const float LeaveFromPauseTime = 0.5f;
    const string RetryQuestion = "ゲームをやり直します\nよろしいですか？";
    const string GiveUpQuestion = "ゲームをあきらめて\nホームに戻ります。\nよろしいですか？";

    bool _isPauseMenuOpen;
    float _timeScaleBeforePause;

    public void OnPauseButton() => OpenPauseMenuDialog();

    /// <returns>False if there is nothing to pause: no running play, a lesson, or time that stands still already.</returns>
    public bool OpenPauseMenuDialog()
    {
        if (!IsInGame || Play.IsTutorial || Time.Scale == 0)
            return false;
        Sound.PauseSound();
        (_timeScaleBeforePause, Time.Scale, _isPauseMenuOpen) = (Time.Scale, 0, true);
        DialogParams param = new(DialogSize.AUTO) { Title = PauseMenuDialog.Title, OnResult = OnPauseAnswer };
        DialogManager.Inst.CreateDialogAsync(PauseMenuDialog.PATH, DialogType.NONE, param);
        return true;
    }

    protected override void OnPause(bool paused)
    {
        if (!_isStarted)
            return;
        if (paused)
            Sound.PauseSound();
        else if (Play.IsMultiPlay)
        {
            Sound.UnPauseSound();
            Play.MultiPlay.AbortAsError();
        }
        else if (Play.UnderTimeExtentionDialog && Time.Scale == 0)
            Sound.UnPauseBGM();
        // Before the offer, the last hits of a fight still land and are heard.
        else if (Play.UnderTimeExtentionDialog || !_isPauseMenuOpen && !OpenPauseMenuDialog())
            Sound.UnPauseSound();
    }

    void OnPauseAnswer(InputType answer, int dialogID, BaseDialog menu)
    {
        if (answer == InputType.PAUSE_MENU_BACK)
            DialogManager.Inst.DeleteDialog(dialogID, Resume);
        else if (answer == InputType.PAUSE_MENU_RETRY)
            Start(DropPlay(RetryQuestion, Arrival(DisplayMode.PUZZLE_SETUP)));
        else if (answer == InputType.PAUSE_MENU_TO_HOME)
            Start(DropPlay(GiveUpQuestion, arrival: null));
    }

    void Resume()
    {
        (Time.Scale, _isPauseMenuOpen) = (_timeScaleBeforePause, false);
        Sound.UnPauseSound();
    }

    /// <summary>Asks, and on yes goes home without a report: what the play has cost is lost.</summary>
    IEnumerator<Wait> DropPlay(string question, Dictionary<string, object?>? arrival)
    {
        var price = Play.IsBoss ? "カギ" : "ハート";
        DialogParams param = new(DialogSize.S) { Content = $"{question}\n※{price}は消費します", AdjustContent = true };
        var prompt = Prompt.Open(DialogType.YES_NO, param, "Dialogs/ConfirmDialog");
        yield return prompt;
        if (!prompt.IsYes)
            yield break;
        yield return DialogManager.Inst.DeleteDialogAll();
        Time.Scale = 1;
        Sound.UnPauseSound();
        NextScene(SceneName.Home, arrival, LeaveFromPauseTime);
    }
}
