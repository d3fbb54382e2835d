namespace Lumo;

/// <summary>An event's mission in one line, and in a second its progress, over a bar.</summary>
public sealed class EventMissionText : Component
{
    public Label Text { get; set; } = null!;
    public ImageBarController Bar { get; set; } = null!;

    public void Show(EventDataWithMissions mission)
    {
        Bar.Object.Active = mission is { IsAlreadyCompleted: false, MissionID: >= 0 };
        if (Bar.Object.Active)
            ShowProgress(mission, mission.Point);
        else
            Text.Text = mission.IsAlreadyCompleted ? "全ミッションをクリアしました" : "";
    }

    /// <summary>Shows the mission that follows a cleared one. Its record still has the points of that.</summary>
    public void ShowNext(EventDataWithMissions mission)
    {
        mission.Point = 0;
        Show(mission);
        Object.Need<Animator>().Play("Flip");
    }

    public IEnumerator<Wait> CountUp(EventDataWithMissions before, EventDataWithMissions after) =>
        EventCountUp.Run(before.Point, after.Point, point => ShowProgress(before, point));

    void ShowProgress(EventDataWithMissions mission, double point)
    {
        Text.Text = $"{mission.MissionDetail}\n{(int)point}/{mission.ClearValue}";
        Bar.Value = (float)point / Math.Max(mission.ClearValue, 1);
    }
}
