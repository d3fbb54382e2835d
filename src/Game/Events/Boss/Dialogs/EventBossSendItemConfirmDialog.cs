namespace Lumo;

/// <summary>The question before a power stone goes to a friend.</summary>
public sealed class EventBossSendItemConfirmDialog : BaseDialog
{
    public const string PATH = EventPageDialog.DIALOGS_PATH + "EventBossSendItemConfirmDialog";

    public void Initialize(EventPackage package) => package.Create("senditem", _window.Need("SendItemRoot"));
}
