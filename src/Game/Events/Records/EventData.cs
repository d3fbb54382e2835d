namespace Lumo;

/// <summary>The running event, and how the player stands in it.</summary>
public sealed class EventData : BaseData<EventData>
{
    /// <summary>0 if there is no event.</summary>
    public int EventID { get; set; }
    public string StartTime { get; set; } = "";
    public string EndTime { get; set; } = "";
    public AppDefine.GameEventType EventType { get; set; }

    /// <summary>
    /// Names the package of the page's pictures. Some dialogs go by <see cref="EventID"/>, so the two must agree.
    /// </summary>
    public int BannerID { get; set; }
    public int HowToPlayInfoNum { get; set; }
    public bool NotStarted { get; set; }

    /// <summary>Its class follows <see cref="EventType"/>. None for a kind that the game doesn't know.</summary>
    public EventDataByType? DataByType { get; set; }

    /// <param name="r">The "RESULT" of any command of <see cref="EventControllerAccessor"/>.</param>
    public override EventData SetData(DBResult r)
    {
        var schedule = r.GetNestResult("SCHEDULE");
        EventID = schedule?.GetValue("EVENT_ID", 0) ?? 0;
        if (schedule is null || EventID <= 0)
            return this;
        (StartTime, EndTime) = (schedule.GetValue("START_TIME", ""), schedule.GetValue("END_TIME", ""));
        NotStarted = r.GetValue("NOT_STARTED", 0) == 1;
        if (r.GetNestResult("DATA_EVENT") is not { } about)
            return this;
        EventType = (AppDefine.GameEventType)about.GetValue("EVENT_TYPE", 0);
        (BannerID, HowToPlayInfoNum) = (about.GetValue("BANNER_ID", 0), about.GetValue("INFO_NUM", 0));
        DataByType = EventType switch
        {
            AppDefine.GameEventType.GROW => new EventDataGrow(),
            AppDefine.GameEventType.MAP => new EventDataMap(),
            AppDefine.GameEventType.GAUGE => new EventDataGauge(),
            AppDefine.GameEventType.BOSS => new EventDataBoss(),
            _ => null,
        };
        DataByType?.SetData(r);
        return this;
    }
}
