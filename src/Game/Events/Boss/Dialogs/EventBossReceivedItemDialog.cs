namespace Lumo;

/// <summary>The keys that friends' power stones have become.</summary>
public sealed class EventBossReceivedItemDialog : EventNewsDialog
{
    public const string PATH = EventPageDialog.DIALOGS_PATH + "EventBossReceivedItemDialog";

    public void Initialize(EventPackage package, int kinds, int receivedItemAmount) =>
        package.AddKeyRows("receive_needitem", _window.Need("List"), Enumerable.Repeat(receivedItemAmount, kinds));
}
