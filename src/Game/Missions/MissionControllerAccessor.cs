namespace Lumo;

/// <summary>The commands about missions.</summary>
public sealed class MissionControllerAccessor() : ControllerAccessor("Mission")
{
    /// <summary>Starts or resumes a sheet of panels. The other sheets and the event rest meanwhile.</summary>
    public int StartPanelMission(int sheetID, Action<DBResult?>? callback = null) =>
        Send("startPanelMission", new() { ["SHEET_ID"] = sheetID }, take: null, callback);

    /// <param name="callback">Gets the missions that this has completed, to be read by a <see cref="MissionData"/>.</param>
    public int ClearTutorialMission(int tutorialMissionID, Action<DBResult?>? callback = null) =>
        Send("clearTutorialMission", new() { ["TUTORIAL_MISSION_ID"] = tutorialMissionID }, take: null, callback);
}

public static partial class Accessors
{
    extension(NetManager net)
    {
        public MissionControllerAccessor Mission => net.GetAccessor<MissionControllerAccessor>();
    }
}
