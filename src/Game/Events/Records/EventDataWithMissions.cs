namespace Lumo;

/// <summary>An event that goes from mission to mission.</summary>
public abstract class EventDataWithMissions : EventDataByType
{
    public int MissionID { get; set; } = -1;

    /// <summary>A <see cref="MissionConditionsType"/>.</summary>
    public int ConditionsType { get; set; }
    public int ClearValue { get; set; }
    public int NeedCharacterID { get; set; }
    public string MissionDetail { get; set; } = "";

    public abstract bool IsAlreadyCompleted { get; }

    public override EventDataByType SetData(DBResult r)
    {
        if (r.GetNestResult("EVENT_MISSION") is { } mission)
        {
            ConditionsType = mission.GetValue("CONDITIONS_TYPE", 0);
            ClearValue = mission.GetValue("CLEAR_VALUE", 0);
            NeedCharacterID = mission.GetValue("NEED_CHARACTER_ID", 0);
            MissionDetail = mission.GetValue("DETAIL", "");
        }
        return base.SetData(r);
    }

    protected override void ReadStanding(DBResult standing, DBResult result) =>
        MissionID = standing.GetValue("MISSION_ID", 0);
}
