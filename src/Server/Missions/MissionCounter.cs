namespace Server.Features;

/// <summary>Counts what the player does for the running missions, and pays for those that it clears.</summary>
public sealed class MissionCounter(Call call) : ICounter
{
    readonly MissionLog _log = call.Player.Missions;

    /// <summary>The missions and panels that this command has cleared.</summary>
    public List<Mission> Cleared { get; } = [];

    public void Count(Condition what, long amount)
    {
        var tables = call.Master.Missions;
        Count(tables.Normal.Concat(tables.Daily), what, amount);
        var sheet = call.Player.JoinedEvent == 0 ? tables.Sheets.ElementAtOrDefault(_log.Sheet - 1) : null;
        if (sheet is null || _log.HasCleared(sheet))
            return;
        Count(sheet.Panels, what, amount);
        if (_log.HasCleared(sheet))
            Pay(sheet.Reward);
    }

    void Count(IEnumerable<Mission> missions, Condition what, long amount)
    {
        foreach (
            var mission in missions.Where(mission => mission.Condition == what && !_log.Cleared.Contains(mission.Id))
        )
        {
            var progress = what.Advance(_log.Values.GetValueOrDefault(mission.Id), amount);
            if (progress >= mission.Goal)
                Clear(mission);
            else
                _log.Values[mission.Id] = progress;
        }
    }

    void Clear(Mission mission)
    {
        _log.Values.Remove(mission.Id);
        _log.Cleared.Add(mission.Id);
        Cleared.Add(mission);
        Pay(mission.Reward);
    }

    void Pay(Reward reward) => call.Player.Presents.Add(reward, PresentReason.Mission, call.Now);
}
