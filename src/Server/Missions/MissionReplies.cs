/*
 * Turns the mission tables and the player's mission log into the maps that the mission screen
 * reads. All gives the full state, while AddCleared writes the list keys with only what this
 * command's MissionCounter holds as cleared. Both pass their missions through AddLists and
 * AddWishes, and each mission ends in Row, which sets its progress against its goal. The rows show
 * the log as it stands at the call, so progress must be counted first. The two share key names, so
 * each needs a map of its own, as MissionShare gives them.
 */
namespace Server.Features;

/// <summary>The mission screen's lists.</summary>
static class MissionReplies
{
    const int InProgress = 1;
    const int Cleared = 2;
    const int NormalKind = 1;
    const int DailyKind = 2;

    /// <summary>All that the player can see on the mission screen.</summary>
    public static Reply All(Call call)
    {
        var (tables, log) = (call.Master.Missions, call.Player.Missions);
        var reply = new Reply();
        reply.AddLists(call, tables.DailyOn(log.Day), ShownRungs(call), tables.Tutorial);
        reply.AddWishes(call, log.Wishes);
        reply["PANEL_MISSION"] = tables.Sheets.Select((sheet, index) => Sheet(call, sheet, index + 1)).ToArray();
        reply["CURRENT_SHEET_ID"] = log.Sheet;
        reply["IS_IN_EVENT"] = (call.Player.JoinedEvent > 0).AsFlag();
        return reply;
    }

    /// <summary>Adds what this command has cleared. Panels are named by their places on their sheet, which comes whole.</summary>
    public static void AddCleared(this Reply reply, Call call)
    {
        var (tables, log, counter) = (call.Master.Missions, call.Player.Missions, call.Counter<MissionCounter>());
        reply.AddLists(call, Among(tables.DailyOn(log.Day)), Among(tables.Normal), Among(tables.Tutorial));
        reply.AddWishes(call, counter.Fulfilled);
        // What a battle has cleared may be on a sheet that rests or is finished by now.
        var toldSheet = Array.FindIndex(tables.Sheets, one => Among(one.Panels).Any()) + 1;
        // FindIndex gives -1 for no match, so 0 here means that no sheet has a cleared panel, and
        // a hit at index 2 means sheet 3. With hits on several sheets the first in the table is
        // told.
        var number = toldSheet > 0 ? toldSheet : counter.Sheet;
        // Number 0, or one past the last sheet, finds nothing. The reply then keeps the lists and
        // wishes written above, but gets no panel keys.
        if (tables.Sheets.ElementAtOrDefault(number - 1) is not { } sheet)
            return;
        // Places count from 0 within the sheet, unlike sheet numbers, which count from 1.
        int[] panels = [.. Among(sheet.Panels).Select(panel => Array.IndexOf(sheet.Panels, panel))];
        reply["CURRENT_SHEET_ID"] = counter.Sheet;
        reply["PANEL_MISSION"] = new[] { Sheet(call, sheet, number) };
        reply["CLEAR_PANEL_NO_LIST"] = panels;
        // Without the length test, a finished sheet that is shown only as the counter's current
        // one would be announced as all clear again.
        reply["IS_PANEL_MISSION_ALL_CLEAR"] = (panels.Length > 0 && log.HasCleared(sheet)).AsFlag();

        IEnumerable<Mission> Among(IEnumerable<Mission> list) => list.Where(counter.Cleared.Contains);
    }

    public static void AddWishes(this Reply reply, Call call, IEnumerable<CharacterWish> wishes) =>
        reply["CHARACTER_MISSION"] = wishes.Select(wish => WishRow(call, wish)).ToArray();

    /// <summary>
    /// The open rungs, the nearest to its goal first, and after them the tops of the finished ladders. What only the first
    /// tutorial can clear is left out once that is over.
    /// </summary>
    static IEnumerable<Mission> ShownRungs(Call call)
    {
        var (log, isTutorialOver) = (call.Player.Missions, call.Player.TutorialStep >= TutorialSteps.Free);
        var tables = call.Master.Missions;
        // GroupBy keeps the table's order, so with rising goals Last below is the ladder's highest
        // rung.
        var finished = tables.Normal.GroupBy(rung => rung.Condition).Where(ladder => ladder.All(log.HasCleared));
        // The cast keeps the fraction that whole division would drop: 30 of 40 (0.75) comes before
        // 50 of 100 (0.5). The tutorial filter stands last so that it covers finished ladders too.
        return tables
            .OpenRungs(call.Player)
            .OrderByDescending(rung => (double)log.ValueOf(rung) / rung.Goal)
            .Concat(finished.Select(ladder => ladder.Last()))
            .Where(rung => !isTutorialOver || !rung.Condition.IsTutorialStep());
    }

    static void AddLists(
        this Reply reply,
        Call call,
        IEnumerable<Mission> daily,
        IEnumerable<Mission> normal,
        IEnumerable<Mission> lessons
    )
    {
        // The midnight that ends the log's own day, which is also the day that picked the daily
        // missions.
        var dayEnd = call.Player.Missions.Day.AddDays(1).ToDateTime(TimeOnly.MinValue);
        // Both kinds share one key, daily ones first; the client can tell them apart by
        // MISSION_TYPE.
        Reply[] rows =
        [
            .. daily.Select(mission => NormalRow(call, mission, DailyKind, call.SecondsUntil(dayEnd))),
            .. normal.Select(mission => NormalRow(call, mission, NormalKind, secondsLeft: 0)),
        ];
        reply["NORMAL_MISSION"] = rows;
        reply["TUTORIAL_MISSION"] = lessons.Select(mission => Row(call, mission, "TUTORIAL_MISSION_ID")).ToArray();
    }

    static Reply NormalRow(Call call, Mission mission, int kind, int secondsLeft)
    {
        var row = Row(call, mission, "NORMAL_MISSION_ID");
        (row["MISSION_TYPE"], row["TIME_LEFT_SECONDS"]) = (kind, secondsLeft);
        return row;
    }

    static Reply WishRow(Call call, CharacterWish wish)
    {
        // A wish carries its own progress, so the log isn't asked. Its mission must be in the
        // Wishes table, since MissionOf gives null for an unknown number.
        var row = Row(call, call.Master.Missions.MissionOf(wish)!, "CHARACTER_MISSION_ID", wish.Value);
        (row["CHARACTER_ID"], row["TIME_LEFT_SECONDS"]) = (wish.Character, call.SecondsUntil(wish.Until));
        return row;
    }

    static Reply Sheet(Call call, PanelSheet sheet, int number) =>
        new()
        {
            ["SHEET_ID"] = number,
            ["PANEL_LIST"] = sheet.Panels.Select(panel => Row(call, panel, "PANEL_ID")).ToArray(),
            ["INCENTIVE"] = Incentive(call, sheet.Reward),
            ["IS_CLEAR"] = call.Player.Missions.HasCleared(sheet).AsFlag(),
        };

    static Reply Row(Call call, Mission mission, string idKey) =>
        Row(call, mission, idKey, call.Player.Missions.ValueOf(mission));

    /// <summary>
    /// The status follows from the value passed in, not from the log's cleared marks: with a goal
    /// of 10, a value of 9 is in progress and 10 is cleared.
    /// </summary>
    static Reply Row(Call call, Mission mission, string idKey, long value) =>
        new()
        {
            [idKey] = mission.Id,
            ["CONDITIONS_TYPE"] = (int)mission.Condition,
            ["VALUE"] = value,
            ["CLEAR_VALUE"] = mission.Goal,
            ["STATUS"] = value >= mission.Goal ? Cleared : InProgress,
            ["DETAIL"] = call.Master.Missions.DetailOf(mission),
            ["INCENTIVE"] = Incentive(call, mission.Reward),
        };

    /// <summary>
    /// The reward goes out as a list of one. An item's id must be in the Items table, from which
    /// its text is read.
    /// </summary>
    static Reply[] Incentive(Call call, Reward reward)
    {
        var row = reward.AsReply();
        row["NAME"] = call.Master.NameOf(reward);
        if (reward.Type == ObjectType.Item)
            row["DETAIL"] = call.Master.Items[reward.Id].Detail;
        return [row];
    }
}
