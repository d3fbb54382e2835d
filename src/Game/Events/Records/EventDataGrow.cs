namespace Lumo;

/// <summary>The event in which missions earn stars for a guest, who stays in a room of its own.</summary>
public sealed class EventDataGrow : EventDataWithMissions
{
    const int FurnitureSlots = 8;

    public int GrowCharacterID { get; set; }
    public int Star { get; set; }
    public int MaxStar { get; set; }
    public int StarPerLV
    {
        get;
        set => field = Math.Max(value, 1);
    } = 1;

    /// <summary>What the last play has done; known only after a play.</summary>
    public bool IsLVUp { get; set; }
    public bool ClearMission { get; set; }

    /// <summary>The guest's room by slot, from 1.</summary>
    public int[] AryFurnitureIDList { get; } = new int[1 + FurnitureSlots];

    public int LV => Star / StarPerLV + 1;
    public int MaxLV => MaxStar / StarPerLV + 1;
    public override bool IsAlreadyCompleted => Star >= MaxStar;

    /// <summary>How the player stood before a play.</summary>
    public void SetPreviousData(PuzzleEndData end)
    {
        var play = SetPuzzleEndData(end);
        (Point, Star) = (play.PreviousPoint, play.PreviousStar);
    }

    /// <summary>How the player stands after it, with the next mission in place of a cleared one.</summary>
    public void SetCurrentData(PuzzleEndData end)
    {
        var play = SetPuzzleEndData(end);
        (Point, Star) = (play.CurrentPoint, play.CurrentStar);
        if (!ClearMission || IsAlreadyCompleted)
            return;
        (MissionDetail, ClearValue) = (play.NextMissionDetail, play.NextClearPoint);
        SetReward(play.NextRewardObjectType, play.NextRewardObjectID, play.NextRewardAmount);
    }

    public override EventDataByType SetData(DBResult r)
    {
        if (r.GetNestResult("DATA_EVENT") is { } about)
        {
            (MaxStar, StarPerLV) = (about.GetValue("MAX_STAR", 0), about.GetValue("STAR_PER_LV", 0));
            GrowCharacterID = about.GetValue("CHARACTER_ID", 0);
        }
        var furniture = r.GetListResult("ARY_FURNITURE_ID");
        for (var slot = 1; slot <= FurnitureSlots; slot++)
            AryFurnitureIDList[slot] = furniture?.GetValue($"{slot - 1}", 0) ?? 0;
        return base.SetData(r);
    }

    protected override void ReadStanding(DBResult standing, DBResult result)
    {
        base.ReadStanding(standing, result);
        Star = standing.GetValue("STAR", 0);
    }

    PuzzleEndData.EventGrowMissionData SetPuzzleEndData(PuzzleEndData end)
    {
        var play = end.EventMission.EventGrowMission ?? new();
        (MissionID, MissionDetail) = (play.MissionID, play.MissionDetail);
        (ConditionsType, ClearValue) = (play.ConditionsType, play.ClearPoint);
        (StarPerLV, MaxStar) = (play.StarPerLV, play.MaxStar);
        (ClearMission, IsLVUp) = (play.ClearMission, play.IsLVUp);
        SetReward(play.RewardObjectType, play.RewardObjectID, play.RewardAmount);
        return play;
    }
}
