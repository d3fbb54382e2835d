namespace Lumo;

/// <summary>The power stones and keys that a play has brought.</summary>
public sealed class EventBossGetItemDialog : EventNewsDialog
{
    public const string PATH = EventPageDialog.DIALOGS_PATH + "EventBossGetItemDialog";

    /// <summary>The same for a play that has brought none: it cheers up, and says where keys come from.</summary>
    public const string PATH_NOTHING = EventPageDialog.DIALOGS_PATH + "EventBossGetNothingDialog";

    public void Initialize(EventPackage package, int[] itemAmounts, int sendItemAmount)
    {
        package.Create("title_getitem", _window.Need("TitleRoot"));
        package.AddRow("get_senditem", _window.Need("List"), sendItemAmount);
        package.AddKeyRows("get_needitem", _window.Need("List"), itemAmounts);
    }
}
