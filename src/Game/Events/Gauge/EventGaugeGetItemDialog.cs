namespace Lumo;

/// <summary>The prize for a full gauge.</summary>
public sealed class EventGaugeGetItemDialog : EventNewsDialog
{
    public const string PATH = EventPageDialog.DIALOGS_PATH + "EventGaugeGetItemDialog";

    public SceneObject TitleRoot { get; set; } = null!;
    public RewardLine Reward { get; set; } = null!;
    public Label TextPresent { get; set; } = null!;

    /// <param name="filled">The level whose gauge is full, with its prize.</param>
    public void SetEventData(int eventID, EventDataGauge filled, string present)
    {
        Reward.Show(filled.RewardObjectType, filled.RewardObjectID, filled.RewardAmount);
        TextPresent.Text = present;
        Start(
            new EventPackage(eventID).LoadInto("clear", TitleRoot, title =>
                title.Need<Label>("TextCount").Text = $"{filled.GaugeLV}"
            )
        );
    }
}
