namespace Lumo;

/// <summary>Announces one thing that an event has given.</summary>
public sealed class EventGetItemDialog : EventNewsDialog
{
    public const string PATH = EventPageDialog.DIALOGS_PATH + "EventGetItemDialog";

    public Label TextTitle { get; set; } = null!;
    public RewardLine Reward { get; set; } = null!;
    public Label TextReward { get; set; } = null!;

    public void SetEventData(string title, int objectType, int objectID, int amount, string rewardText)
    {
        (TextTitle.Text, TextReward.Text) = (title, rewardText);
        Reward.Show(objectType, objectID, amount);
    }
}
