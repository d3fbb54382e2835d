using static Lumo.EventDataBoss;

namespace Lumo;

/// <summary>The reward of a beaten boss.</summary>
public sealed class EventBossGetRewardDialog : EventNewsDialog
{
    public const string PATH = EventPageDialog.DIALOGS_PATH + "EventBossGetRewardDialog";

    public RewardLine Reward { get; set; } = null!;

    /// <param name="beaten">The record from before the fight.</param>
    public void Initialize(EventPackage package, EventDataBoss beaten)
    {
        package.Create(GetTitleAssetName(beaten.Mode), _window.Need("TitleRoot"));
        package.Create("box", _window.Need("BoxRoot"));
        Reward.Show(beaten.RewardObjectType, beaten.RewardObjectID, beaten.RewardAmount);
    }

    static string GetTitleAssetName(EventMode mode) =>
        mode switch
        {
            EventMode.AfterExtraBossSuccess => "title_extrareward",
            EventMode.AfterLastBossSuccess => "title_lastreward",
            _ => "title_midreward",
        };
}
