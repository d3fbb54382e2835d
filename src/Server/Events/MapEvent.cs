namespace Server.Features;

/// <summary>A walk over maps whose points are missions. Some points hold a treasure, and each map ends in a prize.</summary>
sealed class MapEvent : IEventRules
{
    const string MapPrize = "REWARD_MAP_CLEAR_";

    public EventKind Kind => EventKind.Map;

    public int InfoPages => 3;

    public void AddToPage(EventRun run, Reply about, Reply user)
    {
        var (reply, stop) = (run.Call.Reply, StopOf(run));
        (user["MISSION_ID"], user["POINT"]) = (run.Standing.Mission + 1, stop.Mission.Open(run.Standing.Point));
        reply["MISSION_NUM"] = run.Call.Master.Events.Map.Missions;
        reply["MAP_ID"] = reply["MAP_BG_ID"] = stop.MapNumber;
        reply["EVENT_MISSION"] = stop.Mission.AsReply();
        reply["EVENT_MAP_POINT"] = PointsOf(stop);
        reply["EVENT_REWARD_MAP_CLEAR"] = run.RewardOf(stop.Map.Prize).AsReply();
    }

    /// <summary>Chests fall only where the mission asks for them.</summary>
    public void AddToStart(EventRun run, OpenPlay play, Reply block)
    {
        var stop = StopOf(run);
        block["EVENT_MISSION_GOAL"] = stop.Mission.Describe(run.Standing.Point);
        if (stop.HasTreasure)
            block.AddPiece(run.Call, run.Call.Master.Events.Map.Chest);
    }

    public void AddToEnd(EventRun run, OpenPlay play, PlayReport report, Reply result)
    {
        var (table, standing, stop) = (run.Call.Master.Events.Map, run.Standing, StopOf(run));
        (result["MISSION_NUM"], result["CONDITIONS_TYPE"]) = (table.Missions, (int)stop.Mission.Condition);
        (result["PREVIOUS_MAP_ID"], result["PREVIOUS_POINT"]) = (stop.MapNumber, stop.Mission.Open(standing.Point));
        result.With(MapPrize, run.RewardOf(stop.Map.Prize));
        AddStop(run, "PREVIOUS", result);
        if (stop.HasTreasure)
            run.Call.Report(Condition.TreasureBox, table.Chest.CountIn(report));
        result["CURRENT_POINT"] = standing.Point = run
            .Call.Counter<EventCounter>()
            .Advance(stop.Mission, standing.Point);
        if (standing.Point == stop.Mission.Goal)
            WalkOn(run, stop, result);
        AddStop(run, "CURRENT", result);
    }

    static void WalkOn(EventRun run, Stop cleared, Reply result)
    {
        var (table, standing) = (run.Call.Master.Events.Map, run.Standing);
        (standing.Mission, standing.Point) = (standing.Mission + 1, 0);
        if (cleared.HasTreasure)
            result["REWARD"] = new[] { run.Pay(table.Treasure).AsReply() };
        if (standing.Mission < cleared.MissionsBefore + cleared.Map.Points.Length)
            return;
        run.Pay(cleared.Map.Prize);
        if (standing.Mission >= table.Missions)
            run.Finish();
        result["MAP_CLEAR"] = 1;
        result["NEXT_MAP_CLEAR_REWARD"] = new Reply().With(MapPrize, run.RewardOf(StopOf(run).Map.Prize));
    }

    static void AddStop(EventRun run, string when, Reply result)
    {
        var stop = StopOf(run);
        result[$"{when}_MISSION_ID"] = run.Standing.Mission + 1;
        result[$"{when}_MISSION_DETAIL"] = stop.Mission.Detail;
        result[$"{when}_CLEAR_POINT"] = stop.Mission.Goal;
        result[$"{when}_MAP_BG_ID"] = stop.MapNumber;
        result[$"{when}_EVENT_MAP_POINT"] = PointsOf(stop);
    }

    static Reply[] PointsOf(Stop stop) =>
        [
            .. stop.Map.Points.Select(
                (point, index) =>
                    new Reply
                    {
                        ["MISSION_ID"] = stop.MissionsBefore + index + 1,
                        ["POS_X"] = point.X,
                        ["POS_Y"] = point.Y,
                        ["TREASURE"] = point.Treasure.AsFlag(),
                    }
            ),
        ];

    /// <summary>Where the player stands; after the last mission that is still the last point.</summary>
    static Stop StopOf(EventRun run)
    {
        var (tables, table) = (run.Call.Master.Events, run.Call.Master.Events.Map);
        var index = Math.Min(run.Standing.Mission, table.Missions - 1);
        var (number, before) = (0, 0);
        while (index >= before + table.Maps[number].Points.Length)
            before += table.Maps[number++].Points.Length;
        var plainPointsBefore = table.Maps.SelectMany(map => map.Points).Take(index).Count(point => !point.Treasure);
        // The walk goes on in the list where the guest's week has stopped.
        var mission = table.Maps[number].Points[index - before].Treasure
            ? table.ChestMission
            : tables.MissionAt(tables.Grow.Stars + plainPointsBefore, run.Turn);
        return new(table.Maps[number], number + 1, before, mission);
    }

    /// <param name="MissionsBefore">Those of the earlier maps.</param>
    sealed record Stop(EventMap Map, int MapNumber, int MissionsBefore, EventMission Mission)
    {
        public bool HasTreasure => Mission.Condition == Condition.TreasureBox;
    }
}
