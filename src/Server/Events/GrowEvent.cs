namespace Server.Features;

/// <summary>A shy guest stays over. Each mission earns a star, and each row of stars a prize.</summary>
sealed class GrowEvent : IEventRules
{
    public EventKind Kind => EventKind.Grow;

    public int InfoPages => 3;

    public void AddToPage(EventRun run, Reply about, Reply user)
    {
        var (table, standing) = (run.Call.Master.Events.Grow, run.Standing);
        (about["MAX_STAR"], about["STAR_PER_LV"]) = (table.Stars, table.StarsPerLevel);
        about["CHARACTER_ID"] = run.Turn.Guest;
        (user["STAR"], user["POINT"], user["MISSION_ID"]) = (
            standing.Star,
            MissionOf(run).Open(standing.Point),
            standing.Star + 1
        );
        run.Call.Reply["EVENT_MISSION"] = MissionOf(run).AsReply();
        run.Call.Reply["EVENT_REWARD"] = run.RewardOf(PrizeOf(run)).AsReply();
        run.Call.Reply["ARY_FURNITURE_ID"] = RoomOf(run);
    }

    public void AddToStart(EventRun run, OpenPlay play, Reply block) =>
        block["EVENT_MISSION_GOAL"] = MissionOf(run).Describe(run.Standing.Point);

    public void AddToEnd(EventRun run, OpenPlay play, PlayReport report, Reply result)
    {
        var (table, standing) = (run.Call.Master.Events.Grow, run.Standing);
        var (mission, prize) = (MissionOf(run), PrizeOf(run));
        (result["GROW_CHARACTER_ID"], result["ARY_FURNITURE_ID"]) = (run.Turn.Guest, RoomOf(run));
        (result["MAX_STAR"], result["STAR_PER_LV"]) = (table.Stars, table.StarsPerLevel);
        (result["MISSION_ID"], result["MISSION_DETAIL"]) = (standing.Star + 1, mission.Detail);
        (result["CONDITIONS_TYPE"], result["CLEAR_POINT"]) = ((int)mission.Condition, mission.Goal);
        (result["PREVIOUS_STAR"], result["PREVIOUS_POINT"]) = (standing.Star, mission.Open(standing.Point));
        result.With("REWARD_", run.RewardOf(prize));
        result["CURRENT_POINT"] = standing.Point = run.Call.Counter<EventCounter>().Advance(mission, standing.Point);
        if (standing.Point == mission.Goal)
            EarnStar(run, prize, result);
        result["CURRENT_STAR"] = standing.Star;
    }

    static void EarnStar(EventRun run, EventPrize prize, Reply result)
    {
        var (table, standing) = (run.Call.Master.Events.Grow, run.Standing);
        (standing.Star, standing.Point) = (standing.Star + 1, 0);
        var isLevelUp = standing.Star % table.StarsPerLevel == 0;
        if (isLevelUp)
            run.Pay(prize);
        if (standing.Star >= table.Stars)
            run.Finish();
        result["IS_LV_UP"] = isLevelUp.AsFlag();
        var next = MissionOf(run);
        result["NEXT_MISSION"] = new Reply
        {
            ["NEXT_MISSION_DETAIL"] = next.Detail,
            ["NEXT_CLEAR_VALUE"] = next.Goal,
        }.With("NEXT_REWARD_", run.RewardOf(PrizeOf(run)));
    }

    static EventMission MissionOf(EventRun run) => run.Call.Master.Events.MissionAt(run.Standing.Star, run.Turn);

    /// <summary>The prize of the level that the player works for, or else the last.</summary>
    static EventPrize PrizeOf(EventRun run)
    {
        var table = run.Call.Master.Events.Grow;
        return table.Prizes[Math.Min(run.Standing.Star / table.StarsPerLevel, table.Prizes.Length - 1)];
    }

    /// <summary>The guest lives among the furniture that this round's events give.</summary>
    static int[] RoomOf(EventRun run) =>
        [run.Call.Master.Events.Grow.Background, .. Enumerable.Range(2, 7).Select(run.Turn.PieceFor)];
}
