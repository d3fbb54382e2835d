namespace Server.Features;

/// <summary>Counts what the player does for the running missions, and pays for those that it clears.</summary>
public sealed class MissionCounter(Call call) : ICounter
{
    readonly MissionLog _log = call.Player.Missions;
    readonly Missions _tables = call.Master.Missions;

    /// <summary>A rung of bests counts from the command after the one that opened it.</summary>
    readonly Mission[] _openBests =
    [
        .. call.Master.Missions.OpenRungs(call.Player).Where(rung => rung.Condition.KeepsBest()),
    ];

    /// <summary>The missions and panels that this command has cleared.</summary>
    public List<Mission> Cleared { get; } = [];

    public List<CharacterWish> Fulfilled { get; } = [];

    /// <summary>The number of the sheet that was running when the command began; 0 for none.</summary>
    public int Sheet { get; } = call.Player.JoinedEvent == 0 ? call.Player.Missions.Sheet : 0;

    PanelSheet? SheetAtStart => _tables.Sheets.ElementAtOrDefault(Sheet - 1);

    public void Count(Condition what, long amount)
    {
        if (what.KeepsBest())
            CountEach(_openBests, what, amount);
        else
            Climb(_tables.Normal.Where(rung => rung.Condition == what), amount);
        CountEach(_tables.DailyOn(_log.Day), what, amount);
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

    /// <summary>Keeps what this command has cleared for the result of the next play.</summary>
    public void TellLater()
    {
        _log.Untold.UnionWith(Cleared.Select(mission => mission.Id));
        Fulfilled.ForEach(wish => wish.IsUntold = true);
    }

    /// <summary>
    /// Adds what was kept for later. The result of a play in an event has no place for panels, and any other has one for
    /// those of a single sheet, so the others wait on.
    /// </summary>
    public void RecallUntold(bool isInEvent)
    {
        var recalled = _tables.All().Where(mission => _log.Untold.Contains(mission.Id)).ToList();
        Cleared.InsertRange(0, recalled);
        var told = isInEvent
            ? null
            : Array.Find(_tables.Sheets, one => one.Panels.Any(recalled.Contains)) ?? SheetAtStart;
        var others = _tables.Sheets.Where(sheet => sheet != told).SelectMany(sheet => sheet.Panels);
        var waiting = others.Intersect(Cleared).ToList();
        Cleared.RemoveAll(waiting.Contains);
        _log.Untold = [.. waiting.Select(panel => panel.Id)];
        foreach (var wish in _log.Wishes.Where(wish => wish.IsUntold))
        {
            wish.IsUntold = false;
            Fulfilled.Add(wish);
        }
    }

    void CountEach(IEnumerable<Mission> missions, Condition what, long amount)
    {
        foreach (var mission in missions.Where(mission => mission.Condition == what))
            Climb([mission], amount);
    }

    /// <summary>The progress of a ladder of totals is kept with its lowest open rung, and carries over to the next.</summary>
    void Climb(IEnumerable<Mission> ladder, long amount)
    {
        var open = ladder.Where(rung => !_log.HasCleared(rung)).ToList();
        if (open.Count == 0)
            return;
        var progress = open[0].Condition.Advance(open.Max(_log.ValueOf), amount);
        open.FindAll(rung => rung.Goal <= progress).ForEach(Clear);
        if (progress > 0 && open.Find(rung => rung.Goal > progress) is { } next)
            _log.Values[next.Id] = progress;
    }

    void CountWishes(Condition what, long amount)
    {
        foreach (var wish in _log.Wishes)
        {
            var mission = _tables.MissionOf(wish);
            var isPlaying = wish.Character == call.Player.Leader || wish.Character == call.Player.Companion;
            if (mission?.Condition != what || !isPlaying || wish.Value >= mission.Goal)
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
        if (SheetAtStart is not { } sheet || _log.HasCleared(sheet))
            return;
        CountEach(sheet.Panels, what, amount);
        if (!_log.HasCleared(sheet))
            return;
        Pay(sheet.Reward);
        _log.Sheet = 0;
    }

    void Pay(Reward reward) => call.Player.Presents.Add(reward, PresentReason.Mission, call.Now);
}
