using static Lumo.EventDataBoss;

namespace Lumo;

// The way through the gate into a fight, and what the page shows after a play.
public sealed partial class EventBossDialog
{
    // Seconds.
    const float GainsDelay = 1;
    const float GloatTime = 1.5f;
    const float LockDelay = 1.5f;
    const float SceneFadeTime = 0.5f;

    /// <summary>A sequence is running, during which the screen takes no touch.</summary>
    bool _animating;

    public override IEnumerator<Wait> SetDataFromPuzzleEndData(PuzzleEndData endData)
    {
        var (before, after) = (new EventDataBoss(), new EventDataBoss());
        before.SetPreviousData(endData);
        after.SetCurrentData(endData);
        before.SetModeAfterPuzzle();
        after.Mode = before.Mode;
        var (previous, current) = (RecordOf(endData, before), RecordOf(endData, after));
        yield return Start(Build(previous));
        if (_package is null)
            yield break;
        yield return Start(
            before.Mode switch
            {
                EventMode.AfterItemGet => OnItemsGained(previous, current),
                EventMode.AfterBossFailure => OnFailedBossBattle(current),
                _ => OnSuccessBossBattle(previous, current),
            }
        );
    }

    /// <summary>Unlocks the gate, opens it, and starts the fight, which takes the keys.</summary>
    public IEnumerator<Wait> AnimateGateOpen()
    {
        yield return Start(WithoutTouches(LockManager.AnimateUnlocking(), GateManager.AnimateGateOpen()));
        Common.Inst.PuzzleSetupInfo.PlayMode = PuzzleSetupInfo.PuzzlePlayMode.BOSS;
        HomeManager.Inst!.NextScene(AppDefine.SceneName.Puzzle, param: null, SceneFadeTime, isStopBGM: true);
    }

    /// <summary>Each dialog that comes or goes lifts the block, so it is set anew in every frame.</summary>
    protected override void OnLateUpdate()
    {
        if (_animating && !IsBeingDeleted)
            Common.Inst.OpenBlockScreen();
    }

    static IEnumerator<Wait> Rest(float seconds)
    {
        yield return Wait.Seconds(seconds);
    }

    IEnumerator<Wait> OnItemsGained(EventData previous, EventData current)
    {
        Show(previous);
        var after = (EventDataBoss)current.DataByType!;
        var (keys, stones) = (
            Boss.CalculateGetItemAmount(after.ItemAmounts),
            after.SendItemAmount - Boss.SendItemAmount
        );
        yield return Start(WithoutTouches(Rest(GainsDelay)));
        yield return Start(
            OpenOver<EventBossGetItemDialog>(EventBossGetItemDialog.PATH, dialog =>
                dialog.Initialize(_package!, keys, stones)
            )
        );
        Show(current);
    }

    IEnumerator<Wait> OnFailedBossBattle(EventData current)
    {
        Show(current);
        yield return Wait.Seconds(GloatTime);
        yield return Start(WithoutTouches(AnimateGateClose()));
    }

    IEnumerator<Wait> OnSuccessBossBattle(EventData previous, EventData current)
    {
        var beaten = (EventDataBoss)previous.DataByType!;
        beaten.BossStatus.HP = 0;
        Show(previous);
        yield return Start(WithoutTouches(Character.Performance(beaten), AnimateGateClose()));
        AchievementKpiData.Send(record => record.SetDataForEventBoss(beaten));
        if (beaten.Mode == EventMode.AfterExtraBossSuccess)
            AchievementKpiData.Send(static record => record.SetDataForEventAllClear("TYPE_EVENT_BOSS"));
        yield return Start(
            OpenOver<EventBossGetRewardDialog>(EventBossGetRewardDialog.PATH, dialog =>
                dialog.Initialize(_package!, beaten)
            )
        );
        Show(current);
    }

    IEnumerator<Wait> AnimateGateClose()
    {
        GateManager.AnimateGateClose();
        yield return Wait.Seconds(LockDelay);
        yield return Start(LockManager.AnimateLocking());
    }

    /// <summary>Runs steps one after the other while the screen takes no touch.</summary>
    IEnumerator<Wait> WithoutTouches(params IEnumerator<Wait>[] steps)
    {
        _animating = true;
        try
        {
            foreach (var step in steps)
                yield return Start(step);
        }
        finally
        {
            _animating = false;
            if (HomeManager.Inst is { IsLeaving: false })
                Common.Inst.CloseBlockScreen();
        }
    }
}
