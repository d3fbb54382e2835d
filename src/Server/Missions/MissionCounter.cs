namespace Server.Features;

/// <summary>Counts what the player does and pays for the missions that it clears.</summary>
sealed class MissionCounter(Call call)
{
    /// <summary>These keep the best of all plays, the others add up.</summary>
    static readonly HashSet<Condition> Bests =
    [
        Condition.ScoreOnce,
        Condition.ExpOnce,
        Condition.UseItemOnce,
        Condition.FeverOnce,
        Condition.UnionOnce,
        Condition.ChainOnce,
        Condition.ComboOnce,
        Condition.UseSkillOnce,
        Condition.GetCoinOnce,
        Condition.MaxUnionOnce,
        Condition.SparkOnce,
        Condition.MaxChainOnce,
        Condition.MaxComboOnce,
    ];

    /// <summary>The missions that this command has cleared.</summary>
    public List<Mission> Cleared { get; } = [];

    public static long Grown(Condition what, long value, long amount) =>
        Bests.Contains(what) ? Math.Max(value, amount) : value + amount;

    public void Count(Condition what, long amount = 1)
    {
        var (tables, log) = (call.Master.Missions, call.Player.Missions);
        log.TurnDay(call.Now, tables);
        var sheet = call.Player.JoinedEvent == 0 ? tables.Sheets.ElementAtOrDefault(log.Sheet - 1) : null;
        var running = tables.Normal.Concat(tables.Daily).Concat(sheet?.Panels ?? []);
        var counting = running
            .Where(mission => mission.Condition == what && !log.Cleared.Contains(mission.Id))
            .ToList();
        foreach (var mission in counting)
            Advance(mission, Grown(what, log.Values.GetValueOrDefault(mission.Id), amount));
        if (sheet is not null && sheet.Panels.Any(Cleared.Contains) && log.HasCleared(sheet))
            call.Player.Presents.Add(sheet.Reward, PresentReason.Mission, call.Now);
    }

    void Advance(Mission mission, long value)
    {
        var log = call.Player.Missions;
        log.Values[mission.Id] = value;
        if (value < mission.Goal)
            return;
        log.Values.Remove(mission.Id);
        log.Cleared.Add(mission.Id);
        Cleared.Add(mission);
        call.Player.Presents.Add(mission.Reward, PresentReason.Mission, call.Now);
    }
}
