namespace Lumo;

/// <summary>Tells that a power stone has gone to a friend.</summary>
public sealed class EventBossSendItemRewardDialog : EventNewsDialog
{
    public const string PATH = EventPageDialog.DIALOGS_PATH + "EventBossSendItemRewardDialog";

    public void Initialize(string targetUserName, string itemName) =>
        _window.Need<Label>("TextTitle").Text = $"{targetUserName}さんに\n\n{itemName}を送りました！";
}
