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
        var missions = call.Master.Missions;
        var reply = new Reply();
        reply.AddMissions(call, missions.All());
        reply["PANEL_MISSION"] = missions.Sheets.Select((sheet, index) => Sheet(call, sheet, index + 1)).ToArray();
        reply["CHARACTER_MISSION"] = Array.Empty<Reply>();
        reply["CURRENT_SHEET_ID"] = call.Player.Missions.Sheet;
        reply["IS_IN_EVENT"] = (call.Player.JoinedEvent > 0).AsFlag();
        return reply;
    }

    /// <summary>
    /// Adds the normal, daily and tutorial missions among these, for example those that a command has cleared.
    /// </summary>
    public static void AddMissions(this Reply reply, Call call, IEnumerable<Mission> missions)
    {
        var (tables, wanted) = (call.Master.Missions, missions.ToHashSet());
        var normal = tables.Normal.Where(wanted.Contains).Select(mission => NormalRow(call, mission, isDaily: false));
        var daily = tables.Daily.Where(wanted.Contains).Select(mission => NormalRow(call, mission, isDaily: true));
        reply["NORMAL_MISSION"] = normal.Concat(daily).ToArray();
        reply["TUTORIAL_MISSION"] = tables
            .Tutorial.Where(wanted.Contains)
            .Select(mission => Row(call, mission, "TUTORIAL_MISSION_ID"))
            .ToArray();
    }

    /// <summary>Adds what this command has cleared. Panels are named by their places on their sheet, which comes whole.</summary>
    public static void AddCleared(this Reply reply, Call call)
    {
        var (cleared, log) = (call.Counter<MissionCounter>().Cleared, call.Player.Missions);
        reply.AddMissions(call, cleared);
        if (call.Master.Missions.Sheets.ElementAtOrDefault(log.Sheet - 1) is not { } sheet)
            return;
        int[] panels =
        [
            .. sheet.Panels.Index().Where(panel => cleared.Contains(panel.Item)).Select(panel => panel.Index),
        ];
        reply["CURRENT_SHEET_ID"] = log.Sheet;
        reply["PANEL_MISSION"] = new[] { Sheet(call, sheet, log.Sheet) };
        reply["CLEAR_PANEL_NO_LIST"] = panels;
        reply["IS_PANEL_MISSION_ALL_CLEAR"] = (panels.Length > 0 && log.HasCleared(sheet)).AsFlag();
    }

    static Reply NormalRow(Call call, Mission mission, bool isDaily)
    {
        var row = Row(call, mission, "NORMAL_MISSION_ID");
        row["MISSION_TYPE"] = isDaily ? DailyKind : NormalKind;
        row["TIME_LEFT_SECONDS"] = isDaily ? (int)(call.Now.Date.AddDays(1) - call.Now).TotalSeconds : 0;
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

    static Reply Row(Call call, Mission mission, string idKey)
    {
        var log = call.Player.Missions;
        var isCleared = log.Cleared.Contains(mission.Id);
        return new()
        {
            [idKey] = mission.Id,
            ["CONDITIONS_TYPE"] = (int)mission.Condition,
            ["VALUE"] = isCleared ? mission.Goal : log.Values.GetValueOrDefault(mission.Id),
            ["CLEAR_VALUE"] = mission.Goal,
            ["STATUS"] = isCleared ? Cleared : InProgress,
            ["DETAIL"] = mission.Detail,
            ["INCENTIVE"] = Incentive(call, mission.Reward),
        };
    }

    static Reply[] Incentive(Call call, Reward reward)
    {
        var row = reward.AsReply();
        row["NAME"] = call.Master.NameOf(reward);
        row["EXP"] = 0;
        row["SKILL_EXP"] = 0;
        row["DETAIL"] = "";
        return [row];
    }
}
