namespace Lumo;

/// <summary>The event whose missions are points on maps.</summary>
public sealed class EventDataMap : EventDataWithMissions
{
    public int MissionNum { get; set; }
    public int MapID { get; set; }
    public int MapBGID { get; set; }

    /// <summary>What the end of this map brings.</summary>
    public int RewardMapClearObjectType { get; set; }
    public int RewardMapClearObjectID { get; set; }
    public int RewardMapClearAmount { get; set; }
    public List<EventMapPoint> MapPointList { get; set; } = [];

    public override bool IsAlreadyCompleted => MissionNum < MissionID;

    /// <summary>Asked of the record from before a play, like the next two.</summary>
    public bool IsCompletedRightNow(EventDataMap current) => !IsAlreadyCompleted && MissionNum < current.MissionID;

    public bool IsMovingToNextMap(EventDataMap current) => MapID != current.MapID;

    public bool IsClearMission(EventDataMap current) => MissionID < current.MissionID;

    /// <summary>How the player stood before a play.</summary>
    public void SetPreviousData(PuzzleEndData end)
    {
        var play = SetPuzzleEndData(end);
        (MissionID, MissionDetail) = (play.PreviousMissionID, play.PreviousMissionDetail);
        (Point, ClearValue) = (play.PreviousPoint, play.PreviousClearPoint);
        (MapID, MapBGID, MapPointList) = (play.PreviousMapID, play.PreviousMapBGID, play.PreviousMapPointList);
    }

    /// <summary>How the player stands after it, maybe on the next map.</summary>
    public void SetCurrentData(PuzzleEndData end)
    {
        var play = SetPuzzleEndData(end);
        (MissionID, MissionDetail) = (play.CurrentMissionID, play.CurrentMissionDetail);
        (Point, ClearValue) = (play.CurrentPoint, play.CurrentClearPoint);
        (MapID, MapBGID, MapPointList) = (play.PreviousMapID, play.CurrentMapBGID, play.CurrentMapPointList);
        if (!play.MapClear)
            return;
        MapID++;
        RewardMapClearObjectType = play.NextRewardMapClearObjectType;
        RewardMapClearObjectID = play.NextRewardMapClearObjectID;
        RewardMapClearAmount = play.NextRewardMapClearAmount;
    }

    public override EventDataByType SetData(DBResult r)
    {
        MissionNum = r.GetValue("MISSION_NUM", 0);
        (MapID, MapBGID) = (r.GetValue("MAP_ID", 0), r.GetValue("MAP_BG_ID", 0));
        MapPointList.AddRange(EventMapPoint.ReadList(r, "EVENT_MAP_POINT"));
        if (r.GetNestResult("EVENT_REWARD_MAP_CLEAR") is { } reward)
            (RewardMapClearObjectType, RewardMapClearObjectID, RewardMapClearAmount) = reward.GetReward();
        return base.SetData(r);
    }

    PuzzleEndData.EventMapMissionData SetPuzzleEndData(PuzzleEndData end)
    {
        var play = end.EventMission.EventMapMission ?? new();
        (ConditionsType, MissionNum) = (play.ConditionsType, play.MissionNum);
        RewardMapClearObjectType = play.RewardMapClearObjectType;
        RewardMapClearObjectID = play.RewardMapClearObjectID;
        RewardMapClearAmount = play.RewardMapClearAmount;
        return play;
    }
}
