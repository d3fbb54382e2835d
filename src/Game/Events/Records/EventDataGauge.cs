namespace Lumo;

/// <summary>The event in which points fill a gauge, once for each level.</summary>
public sealed class EventDataGauge : EventDataByType
{
    /// <summary>The points that fill this level's gauge.</summary>
    public int MaxPoint { get; set; }
    public int GaugeLV { get; set; }
    public int MaxGaugeLV { get; set; }

    public bool IsAlreadyCompleted => GaugeLV >= MaxGaugeLV;

    /// <summary>Asked of the record from before a play, like the next.</summary>
    public bool IsCompletedRightNow(EventDataGauge current) => !IsAlreadyCompleted && current.GaugeLV >= MaxGaugeLV;

    public bool IsLVUp(EventDataGauge current) => GaugeLV < current.GaugeLV;

    /// <summary>How the player stood before a play.</summary>
    public void SetPreviousData(PuzzleEndData end)
    {
        var play = end.EventMission.EventGauge ?? new();
        (Point, MaxPoint) = (play.PreviousPoint, play.PreviousPointMax);
        (GaugeLV, MaxGaugeLV) = (play.PreviousLV, play.LVMax);
        if (!IsAlreadyCompleted)
            SetReward(play.RewardObjectType, play.RewardObjectID, play.RewardAmount);
    }

    /// <summary>How the player stands after it.</summary>
    public void SetCurrentData(PuzzleEndData end, EventDataGauge previousData)
    {
        var play = end.EventMission.EventGauge ?? new();
        (Point, MaxPoint) = (play.CurrentPoint, play.CurrentPointMax);
        (GaugeLV, MaxGaugeLV) = (play.CurrentLV, play.LVMax);
        if (!previousData.IsAlreadyCompleted)
            SetReward(play.NextRewardObjectType, play.NextRewardObjectID, play.NextRewardAmount);
    }

    public override EventDataByType SetData(DBResult r)
    {
        (MaxGaugeLV, MaxPoint) = (r.GetValue("LV_MAX", 0), r.GetValue("POINT_MAX", 0));
        return base.SetData(r);
    }

    protected override void ReadStanding(DBResult standing, DBResult result) => GaugeLV = standing.GetValue("LV", 0);
}
