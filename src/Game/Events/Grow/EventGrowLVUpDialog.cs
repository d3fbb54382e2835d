namespace Lumo;

/// <summary>The guest's new level, and the prize that it brings.</summary>
public sealed class EventGrowLVUpDialog : EventNewsDialog
{
    public const string PATH = EventPageDialog.DIALOGS_PATH + "EventGrowLVUpDialog";

    public SceneObject MoodRoot { get; set; } = null!;
    public Label TextLV { get; set; } = null!;
    public RewardLine Reward { get; set; } = null!;
    public Label TextPresent { get; set; } = null!;

    public void SetEventData(int eventID, EventDataGrow grow)
    {
        TextLV.Text = $"{grow.LV}/{grow.MaxLV}";
        Reward.Show(grow.RewardObjectType, grow.RewardObjectID, grow.RewardAmount);
        TextPresent.Text = grow.IsAlreadyCompleted ? AllClearText : PresentText;
        Start(new EventPackage(eventID).LoadInto(EventGrowDialog.MoodAsset, MoodRoot));
    }
}
