using static Lumo.AppDefine;
using static Lumo.BaseDialog;
using static Lumo.DialogManager;

namespace Lumo;

// What follows the last bonus: the report, the last dialog of the scene, and the way home.
public sealed partial class PuzzleLaunchManager
{
    const float LeaveAfterEndTime = 0.25f;

    /// <summary>The first step of the play's ending.</summary>
    public IEnumerator<Wait> OnFinish()
    {
        IsInGame = false;
        yield break;
    }

    /// <summary>The last step of the play's ending.</summary>
    public IEnumerator<Wait> OnEnd()
    {
        yield return Start(Play.WaitForGameOver());
        PuzzleEffectManager.Inst?.Object.Destroy();
        yield return Wait.Frame;
        Resources.FreeUnused();
        yield return Start(RenewSignIn());
        yield return Start(Play.IsMultiPlay ? EndBattle() : EndSinglePlay());
    }

    static void PlayResultSound() => Sound.PlaySE(SE.PUZZLE_RESULT, SoundManager.SEType.Voice3);

    static Dictionary<string, object?> Arrival(DisplayMode mode, object? endData = null) =>
        endData is null ? new() { ["mode"] = mode } : new() { ["mode"] = mode, ["endData"] = endData };

    /// <summary>A report that was refused leads to the title, as a refused start does.</summary>
    IEnumerator<Wait> EndSinglePlay()
    {
        yield return Start(Play.DataAdapter.Report());
        if (Play.DataAdapter.EndData is not { } endData)
        {
            yield return Start(LeaveAfterRefusal());
            yield break;
        }
        if (!Play.IsBoss)
        {
            if (TutorialPuzzleManager.Inst is { } lesson)
                yield return Start(lesson.NextTutorialStep());
            // Some refusals lead to the title by themselves.
            if (SceneChanger.Inst.IsLoading)
                yield break;
            yield return Start(ShowGrowth(endData));
        }
        NextScene(SceneName.Home, Arrival(DisplayMode.PUZZLE_RESULT, endData), LeaveAfterEndTime);
    }

    /// <summary>Leaves for the title, once the player has read why the play can't go on.</summary>
    internal IEnumerator<Wait> LeaveAfterRefusal()
    {
        yield return Wait.While(static () => ErrorDialogManager.Inst.IsOpen);
        NextScene(SceneName.Title, null, fadeTime: 0);
    }

    /// <summary>The first press fills the gauges that still run, and the next closes the dialog.</summary>
    static IEnumerator<Wait> ShowGrowth(PuzzleEndData endData)
    {
        ResultGrowthPieceDialog? growth = null;
        DialogParams param = new(DialogSize.AUTO) { OnInit = Fill, OnResult = OnPress };
        yield return DialogManager.Inst.CreateDialogAsync(ResultGrowthPieceDialog.PATH, DialogType.OK, param);
        yield return Wait.While(() => growth.Exists());

        void Fill(BaseDialog dialog)
        {
            growth = (ResultGrowthPieceDialog)dialog;
            growth.Init(endData);
            PlayResultSound();
        }

        void OnPress(InputType answer, int id, BaseDialog dialog)
        {
            if (growth!.IsDone)
                DialogManager.Inst.DeleteDialog(id);
            else
                growth.SkipDialogEffects();
        }
    }

    IEnumerator<Wait> EndBattle()
    {
        if (HasLostRival)
        {
            NextScene(SceneName.Home, Arrival(DisplayMode.BATTLE_SETUP), LeaveAfterEndTime);
            yield break;
        }
        var endData = new BattleEndData();
        yield return Start(Play.MultiPlay.ReportBattle(endData));
        if (SceneChanger.Inst.IsLoading)
            yield break;
        var result = Prompt.Open<BattleResultDialog>(BattleResultDialog.PATH, DialogType.NONE, dialog =>
        {
            dialog.Setup(endData);
            PlayResultSound();
        });
        yield return result;
        var isRematch = result.Answer == InputType.BATTLE_RESULT_REMATCH;
        NextScene(SceneName.Home, isRematch ? Arrival(DisplayMode.BATTLE_SETUP, endData) : null, LeaveAfterEndTime);
    }
}
