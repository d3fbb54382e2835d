namespace Server.Features;

/// <summary>Lanterns popped in plays fill a gauge. Each full gauge is a level, with fireworks and a prize.</summary>
sealed class GaugeEvent : IEventRules
{
    public EventKind Kind => EventKind.Gauge;

    public int InfoPages => 3;

    public void Begin(EventRun run) => run.Standing.Level = 1;

    public void AddToPage(EventRun run, Reply about, Reply user)
    {
        var (reply, level) = (run.Call.Reply, LevelOf(run));
        (user["LV"], user["POINT"]) = (run.Standing.Level, run.Standing.Point);
        (reply["LV_MAX"], reply["POINT_MAX"]) = (run.Call.Master.Events.Gauge.LastLevel, level.Lanterns);
        reply["EVENT_REWARD"] = run.RewardOf(level.Prize).AsReply();
    }

    public void AddToStart(EventRun run, OpenPlay play, Reply block)
    {
        var table = run.Call.Master.Events.Gauge;
        var lacking = Math.Max(1, LevelOf(run).Lanterns - run.Standing.Point);
        block["EVENT_MISSION_GOAL"] = table.Goal.Replace("{0}", $"{lacking}", StringComparison.Ordinal);
        block.AddPiece(run.Call, table.Lantern);
    }

    public void AddToEnd(EventRun run, OpenPlay play, PlayReport report, Reply result)
    {
        var (table, level) = (run.Call.Master.Events.Gauge, LevelOf(run));
        result["LV_MAX"] = table.LastLevel;
        result["EVENT_REWARD"] = run.RewardOf(level.Prize).AsReply();
        AddGauge(run, "PREVIOUS", result);
        run.Standing.Point += table.Lantern.CountIn(report);
        var isFull = run.Standing.Point >= level.Lanterns;
        if (isFull)
            RaiseLevel(run, level);
        result["LV_UP"] = isFull.AsFlag();
        result["EVENT_REWARD_NEXT"] = run.RewardOf(LevelOf(run).Prize).AsReply();
        AddGauge(run, "CURRENT", result);
    }

    /// <summary>Spare lanterns go into the next gauge, but don't fill it: a play shows one level at most.</summary>
    static void RaiseLevel(EventRun run, GaugeLevel filled)
    {
        var standing = run.Standing;
        run.Pay(filled.Prize);
        standing.Level++;
        standing.Point = Math.Min(standing.Point - filled.Lanterns, LevelOf(run).Lanterns - 1);
        if (standing.Level < run.Call.Master.Events.Gauge.LastLevel)
            return;
        standing.Point = filled.Lanterns;
        run.Finish();
    }

    static void AddGauge(EventRun run, string when, Reply result)
    {
        (result[$"{when}_LV"], result[$"{when}_POINT"]) = (run.Standing.Level, run.Standing.Point);
        result[$"{when}_POINT_MAX"] = LevelOf(run).Lanterns;
    }

    /// <summary>The gauge that is being filled, or else the last.</summary>
    static GaugeLevel LevelOf(EventRun run)
    {
        var levels = run.Call.Master.Events.Gauge.Levels;
        return levels[Math.Min(run.Standing.Level, levels.Length) - 1];
    }
}
