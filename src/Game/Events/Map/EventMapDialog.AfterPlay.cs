namespace Lumo;

// A play moves the mission on. A cleared one leads to the next point, the next map or the end.
public sealed partial class EventMapDialog
{
    /// <summary>The rest before the way to the next point, or before the prize of a map.</summary>
    const float ClearSeconds = 2;

    protected override EventDataByType StandingBefore(PuzzleEndData endData)
    {
        var before = new EventDataMap();
        before.SetPreviousData(endData);
        return before;
    }

    protected override IEnumerator<Wait> Animate(PuzzleEndData endData)
    {
        var (before, after) = (Shown, new EventDataMap());
        after.SetCurrentData(endData);
        if (before.IsAlreadyCompleted)
            yield break;
        SendAchievements(before, after);
        yield return Wait.RealSeconds(PauseSeconds);
        yield return Start(Mission.CountUp(before, after));
        if (!before.IsClearMission(after))
            yield break;
        Effects.Show();
        EventSounds.Play(EventSounds.Clear);
        Map.MarkPassed(after.MissionID);
        yield return Start(
            before.IsCompletedRightNow(after) ? AnimateAllClear(before, after)
            : before.IsMovingToNextMap(after) ? AnimateToOtherMap(before, after)
            : AnimateInSameMap(after)
        );
    }

    void SendAchievements(EventDataMap before, EventDataMap after)
    {
        var isLast = before.IsCompletedRightNow(after);
        if (isLast || before.IsClearMission(after) && !before.IsMovingToNextMap(after))
            AchievementKpiData.Send(record => record.SetDataForEventMapMission(before));
        if (isLast)
            SendAllClear();
    }

    IEnumerator<Wait> AnimateInSameMap(EventDataMap after)
    {
        yield return Start(Map.Cheer());
        yield return Wait.RealSeconds(ClearSeconds);
        yield return Start(Map.WalkTo(after.MissionID));
        Mission.ShowNext(after);
    }

    IEnumerator<Wait> AnimateToOtherMap(EventDataMap before, EventDataMap after)
    {
        yield return Wait.RealSeconds(ClearSeconds);
        yield return OpenEventGetItemDialog(before, $"{before.MapID}マップ目クリア！");
        yield return Start(Package.Load(EventMapBoard.AssetsOf(after, Package)));
        DrawMap(after);
        Mission.ShowNext(after);
        EventSounds.Play(EventSounds.Star);
        yield return Start(Map.Appear());
    }

    IEnumerator<Wait> AnimateAllClear(EventDataMap before, EventDataMap after)
    {
        yield return Wait.RealSeconds(ClearSeconds);
        Challenge.Hide();
        yield return OpenEventGetItemDialog(before, "全マップクリア！");
        Mission.ShowNext(after);
        ShowReward(after);
    }

    Routine OpenEventGetItemDialog(EventDataMap cleared, string title)
    {
        Effects.Hide();
        return Announce<EventGetItemDialog>(EventGetItemDialog.PATH, dialog =>
            dialog.SetEventData(
                title,
                cleared.RewardMapClearObjectType,
                cleared.RewardMapClearObjectID,
                cleared.RewardMapClearAmount,
                EventNewsDialog.PresentText
            )
        );
    }
}
