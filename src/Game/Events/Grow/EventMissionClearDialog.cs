namespace Lumo;

/// <summary>The mission for the guest that a play has cleared.</summary>
public sealed class EventMissionClearDialog : EventNewsDialog
{
    public const string PATH = EventPageDialog.DIALOGS_PATH + "EventMissionClearDialog";

    public SceneObject MissionRoot { get; set; } = null!;
    public Label TextMission { get; set; } = null!;

    public void SetEventData(PuzzleEndData.EventMissionData eventData)
    {
        var mission = eventData.EventGrowMission!;
        TextMission.Text = $"{mission.MissionDetail}\n{mission.CurrentPoint} / {mission.ClearPoint}";
        Start(new EventPackage(eventData.EventID).LoadInto("mission_plate", MissionRoot));
    }
}
