namespace Lumo;

// The points of a play run into the gauge, and a full gauge sets off fireworks.
public sealed partial class EventGaugeDialog
{
    /// <summary>For a level; the last one gets all that the page has.</summary>
    const int NormalClearFireworks = 5;
    const float FireworkSeconds = 0.7f;
    const int ClearedFontSize = 40;

    public Label TextPlusPoint { get; set; } = null!;

    protected override EventDataByType StandingBefore(PuzzleEndData endData)
    {
        var before = new EventDataGauge();
        before.SetPreviousData(endData);
        return before;
    }

    protected override IEnumerator<Wait> Animate(PuzzleEndData endData)
    {
        var (before, after) = (Shown, new EventDataGauge());
        after.SetCurrentData(endData, before);
        if (before.IsAlreadyCompleted)
        {
            (TextPoint.Text, TextPoint.FontSize) = ("イベントクリア！", ClearedFontSize);
            yield break;
        }
        if (before.IsCompletedRightNow(after))
            SendAllClear();
        else if (before.IsLVUp(after))
            AchievementKpiData.Send(record => record.SetDataForEventGaugeMission(before));
        yield return Wait.RealSeconds(PauseSeconds);
        var reached = before.IsLVUp(after) ? before.MaxPoint : after.Point;
        TextPlusPoint.Text = $"+{reached - before.Point}";
        TextPlusPoint.Object.Show();
        yield return Start(EventCountUp.Run(before.Point, reached, point => ShowPoints(before, (int)point)));
        if (before.IsLVUp(after))
            yield return Start(AnimateLVUp(before, after));
    }

    IEnumerator<Wait> AnimateLVUp(EventDataGauge before, EventDataGauge after)
    {
        var isLast = after.IsAlreadyCompleted;
        TextPlusPoint.Object.Active = isLast;
        yield return Start(DisplayHanabiEffects(isLast ? Effects.Children.Count : NormalClearFireworks));
        Challenge.Active = LVRoot.Active = !isLast;
        yield return Announce<EventGaugeGetItemDialog>(EventGaugeGetItemDialog.PATH, dialog =>
            dialog.SetEventData(
                _eventData.EventID,
                before,
                isLast ? EventNewsDialog.AllClearText : EventNewsDialog.PresentText
            )
        );
        TextPlusPoint.Object.Hide();
        ShowLevel(after);
        // What the full gauge couldn't take begins the next one. The last one stays full.
        if (!isLast)
            ShowPoints(after, after.Point);
    }

    IEnumerator<Wait> DisplayHanabiEffects(int count)
    {
        foreach (var firework in Effects.Children.Take(count).ToList())
        {
            firework.Show();
            EventSounds.Play(EventSounds.Firework);
            yield return Wait.RealSeconds(FireworkSeconds);
        }
    }
}
