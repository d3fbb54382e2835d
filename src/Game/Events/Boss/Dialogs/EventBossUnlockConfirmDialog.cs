namespace Lumo;

/// <summary>The question before keys are spent on a fight.</summary>
public sealed class EventBossUnlockConfirmDialog : BaseDialog
{
    public const string PATH = EventPageDialog.DIALOGS_PATH + "EventBossUnlockConfirmDialog";

    public void Initialize(EventPackage package, int[] needItemAmounts) =>
        package.AddKeyRows("get_needitem", _window.Need("List"), needItemAmounts);
}
