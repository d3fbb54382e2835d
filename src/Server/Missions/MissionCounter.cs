namespace Server.Features;

/// <summary>Counts what the player does for the running missions, and pays for those that it clears.</summary>
public sealed class MissionCounter(Call call) : ICounter
{
    readonly MissionLog _log = call.Player.Missions;
    readonly Missions _tables = call.Master.Missions;

    /// <summary>The missions and panels that this command has cleared.</summary>
    public List<Mission> Cleared { get; } = [];

    public List<CharacterWish> Fulfilled { get; } = [];

    /// <summary>The number of the sheet that was running when the command began; 0 for none.</summary>
    public int Sheet { get; } = call.Player.JoinedEvent == 0 ? call.Player.Missions.Sheet : 0;

    public void Count(Condition what, long amount)
    {
        Count(_tables.Normal, what, amount);
        Count(_tables.DailyOn(_log.Day), what, amount);
        CountWishes(what, amount);
        CountPanels(what, amount);
    }

    /// <summary>Clears a mission and pays for it, unless it has been cleared before.</summary>
    public void Clear(Mission mission)
    {
        if (!_log.Cleared.Add(mission.Id))
            return;
        _log.Values.Remove(mission.Id);
        Cleared.Add(mission);
        Pay(mission.Reward);
    }

    void Count(IEnumerable<Mission> missions, Condition what, long amount)
    {
        foreach (var mission in missions.Where(mission => mission.Condition == what && !_log.HasCleared(mission)))
        {
            var progress = what.Advance(_log.ValueOf(mission), amount);
            if (progress >= mission.Goal)
                Clear(mission);
            else if (progress > 0)
                _log.Values[mission.Id] = progress;
        }
    }

    void CountWishes(Condition what, long amount)
    {
        foreach (var wish in _log.Wishes)
        {
            var isPlaying = wish.Character == call.Player.Leader || wish.Character == call.Player.Companion;
            if (_tables.MissionOf(wish) is not { } mission || mission.Condition != what)
                continue;
            if (!isPlaying || wish.Value >= mission.Goal)
                continue;
            wish.Value = Math.Min(what.Advance(wish.Value, amount), mission.Goal);
            if (wish.Value < mission.Goal)
                continue;
            Fulfilled.Add(wish);
            Pay(mission.Reward);
        }
    }

    void CountPanels(Condition what, long amount)
    {
        if (_tables.Sheets.ElementAtOrDefault(Sheet - 1) is not { } sheet || _log.HasCleared(sheet))
            return;
        Count(sheet.Panels, what, amount);
        if (!_log.HasCleared(sheet))
            return;
        Pay(sheet.Reward);
        _log.Sheet = 0;
    }

    void Pay(Reward reward) => call.Player.Presents.Add(reward, PresentReason.Mission, call.Now);
}
