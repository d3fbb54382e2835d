using System.Numerics;

namespace Lumo;

// The clock's hold, its end, and the offer of more time.
public sealed partial class PuzzleManager
{
    /// <summary>The percentage of the weekly best from which more time is offered.</summary>
    public const int TIME_EXTENTION_SCORE_RATE = 80;

    const float ExtensionSeconds = 10;

    // The reasons for an offer that CheckTimeExtention gives.
    const int NoOffer = 0;
    const int NearBest = 1;
    const int BeyondBest = 2;
    const int EventPiecesLeft = 3;

    /// <summary>Seconds for which clock, fuses and fever stand still. They do until the board opens.</summary>
    float _holdTimeLeft = float.MaxValue;
    TimeExtentionState _timeExtentionState = TimeExtentionState.FIRST_END;

    public enum TimeExtentionState
    {
        /// <summary>No offer has been made.</summary>
        FIRST_END = 0,
        TIME_EXTENTION_WAIT_FOR_DIALOG = 1,
        TIME_EXTENTION_CANCELED = 2,
        TIME_EXTENTION_USED = 3,
    }

    public bool IsHoldTimeLeft => _holdTimeLeft > 0 && IsOpened;
    public bool IsHoldLight => HoldLight.IsLit(_holdTimeLeft);
    public float HoldLightAlpha => HoldLight.Alpha(_holdTimeLeft);

    public bool IsTimeExtended => _timeExtentionState == TimeExtentionState.TIME_EXTENTION_USED;
    public bool UnderTimeExtentionDialog => _timeExtentionState == TimeExtentionState.TIME_EXTENTION_WAIT_FOR_DIALOG;

    /// <summary>Time is up, or the play ends early. Fuses and a boss rest while the last moves are finished.</summary>
    public bool IsTimeUp => IsEnding || UnderTimeExtentionDialog;

    bool IsExtensionRefused => _timeExtentionState == TimeExtentionState.TIME_EXTENTION_CANCELED;

    /// <summary>The frame that opens the pause menu still has a length, which must not run out the clock behind the menu.</summary>
    bool IsClockStopped => UnderTimeExtentionDialog || Time.Scale == 0;

    /// <summary>Holds the clock for longer. Once the board has closed there is nothing to hold.</summary>
    public void AddHoldTimeLeft(float time)
    {
        if (IsOpened && !IsExtensionRefused)
            _holdTimeLeft += time;
    }

    /// <summary>Flashes the lock on everything that a hold stops.</summary>
    public void TriggerHoldLockEffect()
    {
        GameTime.TriggerHoldLockEffect();
        Fever.TriggerHoldLockEffect();
        foreach (var place in _placeKeyArray)
        {
            if (PieceAt(place) is { Gauge.Object.IsShown: true } bomb)
                bomb.Gauge.TriggerHoldLockEffect();
        }
    }

    /// <summary>
    /// Whether more time is worth offering: 0 no, 1 the weekly best is near, 2 it is reached, 3 an event's pieces are left.
    /// </summary>
    public int CheckTimeExtention()
    {
        if (PlayMode == PuzzleSetupInfo.PuzzlePlayMode.TRIAL || IsMultiPlay || IsTutorial)
            return NoOffer;
        if (Event.UseEventPiece && CountEventPiece() > 0)
            return EventPiecesLeft;
        var best = Common.Inst.Data.UserRecordData.CurrentHighScore;
        var total = Score.Value + Score.Value * DataAdapter.StartData.UserLVBonus.ScoreRatio / 1000;
        if (best <= 0 || total < best * TIME_EXTENTION_SCORE_RATE / 100)
            return NoOffer;
        return total < best ? NearBest : BeyondBest;
    }

    /// <summary>Offers more time while the game's time stands still. The dialog sells it; a refusal ends the play.</summary>
    public IEnumerator<Wait> OpenTimeExtentionDialog(string cheer)
    {
        var rest = Wait.RealSeconds(2);
        yield return Start(LetFightDecide());
        // A fight that is decided has nothing left to prolong.
        if (IsAbort)
        {
            _timeExtentionState = TimeExtentionState.FIRST_END;
            yield break;
        }
        Time.Scale = 0;
        Score.CatchUp();
        Coin.CatchUp();
        PauseUnions(paused: true);
        yield return rest;
        SoundManager.Inst.PauseAllPlayingSE();
        SoundManager.Inst.PlayBGM(AppDefine.BGM.MIRACLE, 0.5f, fromTimeKept: false);
        var record = Common.Inst.Data.UserRecordData;
        yield return DialogManager.Inst.CreateDialogAsync(
            "Screens/Puzzle/Dialogs/TimeExtentionDialog",
            DialogManager.DialogType.YES_NO,
            new(BaseDialog.DialogSize.AUTO)
            {
                OnInit = dialog =>
                    ((TimeExtentionDialog)dialog).Init(
                        cheer,
                        Score.Value,
                        record.AllHighScore,
                        record.CurrentHighScore,
                        ExtendTime
                    ),
                OnResult = (answer, id, _) =>
                {
                    if (answer == DialogManager.InputType.NO)
                        RefuseExtension(id);
                },
            }
        );
    }

    /// <summary>Shows the seconds that were bought, and lets the play go on with another READY and GO.</summary>
    public IEnumerator<Wait> RestartOnTimeExtend()
    {
        var sound = SoundManager.Inst;
        ShowTimeGain(ExtensionSeconds);
        sound.PlaySE(AppDefine.SE.TIME_EXTENDED_ADD, SoundManager.SEType.Voice3);
        yield return Wait.RealSeconds(1);
        PlayReadyEffect();
        yield return Wait.RealSeconds(2);
        sound.PlayBGM(Fever.IsFever ? AppDefine.BGM.FEVER : AppDefine.BGM.PUZZLE, 0.2f, fromTimeKept: true);
        PlayGoEffect();
        Time.Scale = 1;
        Hierarchy.ScreenLock.Hide();
        sound.UnPauseAllPlayingSE();
        yield return Wait.Seconds(1);
        CleanReadyGoEffect();
    }

    internal static void ShowTimeGain(float seconds) =>
        ShowText("TimeAdd", Vector3.Zero, trigger: "timeAdd", FormattableString.Invariant($"+{seconds}sec"));

    void RunClock()
    {
        // A refusal is final, even if a fever puts seconds back on the clock in the step that follows it.
        if (IsAbort || IsExtensionRefused)
            EndPlay();
        else if (!IsClockStopped && GameTime.OnUpdate() == 0 && Settings.IsGameOverByTimeUp)
            OnTimeUp();
    }

    void OnTimeUp()
    {
        var reason = _timeExtentionState == TimeExtentionState.FIRST_END ? CheckTimeExtention() : NoOffer;
        if (reason == NoOffer)
        {
            EndPlay();
            return;
        }
        var start = DataAdapter.StartData;
        var cheer = reason switch
        {
            BeyondBest => start.Puzzle.TimeExtensionCheer2,
            EventPiecesLeft => start.Event.EventTimeExtensionCheer,
            _ => start.Puzzle.TimeExtensionCheer1,
        };
        _timeExtentionState = TimeExtentionState.TIME_EXTENTION_WAIT_FOR_DIALOG;
        Hierarchy.ScreenLock.Show();
        Start(OpenTimeExtentionDialog(cheer ?? ""));
    }

    void ExtendTime()
    {
        GameTime.Clean();
        GameTime.Init(ExtensionSeconds);
        _timeExtentionState = TimeExtentionState.TIME_EXTENTION_USED;
        Start(RestartOnTimeExtend());
    }

    void RefuseExtension(int dialogID)
    {
        _timeExtentionState = TimeExtentionState.TIME_EXTENTION_CANCELED;
        // A clock item may have gone off in a fight's last moment, and would hold the end.
        _holdTimeLeft = 0;
        Time.Scale = 1;
        // Left paused, these sounds would come back with the end of some later pause.
        SoundManager.Inst.UnPauseAllPlayingSE();
        DialogManager.Inst.DeleteDialog(dialogID);
    }

    void PauseUnions(bool paused)
    {
        foreach (var union in _unionDict.Values)
            union.OnPause(paused);
    }
}
