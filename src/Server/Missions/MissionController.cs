namespace Server.Features;

/// <summary>The two things that players do about missions themselves; all else is counted from other commands.</summary>
public static class MissionController
{
    static readonly ResultCode SheetLocked = new(1301);
    static readonly ResultCode SheetCleared = new(1302);

    /// <summary>The other sheets keep their progress, and the event its standing, while they rest.</summary>
    public static void StartPanelMission(Call call, int sheetId)
    {
        var sheet = call.Master.Missions.Sheets.ElementAtOrDefault(sheetId - 1)
            ?? throw CommandFailure.BadKey("SHEET_ID", "is no sheet");
        if (!call.Player.Bingo.IsComplete())
            throw new CommandFailure(SheetLocked, "ビンゴをコンプリートすると\n開始できます");
        if (call.Player.Missions.HasCleared(sheet))
            throw new CommandFailure(SheetCleared, "このパネルはクリア済みです");
        call.Player.Missions.Sheet = sheetId;
        call.Player.JoinedEvent = 0;
    }

    /// <summary>A lesson that is played again clears nothing.</summary>
    public static void ClearTutorialMission(Call call, int tutorialMissionId)
    {
        var lesson = Array.Find(call.Master.Missions.Tutorial, mission => mission.Id == tutorialMissionId)
            ?? throw CommandFailure.BadKey("TUTORIAL_MISSION_ID", "is no lesson");
        call.Counter<MissionCounter>().Clear(lesson);
        call.Reply.AddCleared(call);
    }
}
