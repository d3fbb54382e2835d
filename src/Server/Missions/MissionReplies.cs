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
        var reply = Lists(call, missions.Normal.Concat(missions.Daily).Concat(missions.Tutorial));
        reply["PANEL_MISSION"] = missions.Sheets.Select((sheet, index) => Sheet(call, sheet, index + 1)).ToArray();
        reply["CHARACTER_MISSION"] = Array.Empty<Reply>();
        reply["CURRENT_SHEET_ID"] = call.Player.Missions.Sheet;
        reply["IS_IN_EVENT"] = (call.Player.JoinedEvent > 0).AsFlag();
        return reply;
    }

    /// <summary>The normal, daily and tutorial missions among these, for example those that a command has cleared.</summary>
    public static Reply Lists(Call call, IEnumerable<Mission> missions)
    {
        var tables = call.Master.Missions;
        var (tutorial, normal) = (new List<Reply>(), new List<Reply>());
        foreach (var mission in missions)
            if (tables.Tutorial.Contains(mission))
                tutorial.Add(Row(call, mission, "TUTORIAL_MISSION_ID"));
            else
                normal.Add(NormalRow(call, mission, tables.Daily.Contains(mission)));
        return new() { ["NORMAL_MISSION"] = normal, ["TUTORIAL_MISSION"] = tutorial };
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

    static Reply[] Incentive(Call call, Reward reward) =>
        [
            new()
            {
                ["NAME"] = call.Master.NameOf(reward),
                ["OBJECT_TYPE"] = (int)reward.Type,
                ["OBJECT_ID"] = reward.Id,
                ["AMOUNT"] = reward.Amount,
                ["EXP"] = 0,
                ["SKILL_EXP"] = 0,
                ["DETAIL"] = "",
            },
        ];
}
