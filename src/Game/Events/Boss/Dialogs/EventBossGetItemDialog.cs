namespace Lumo;

/// <summary>The power stones and keys that a play has brought.</summary>
public sealed class EventBossGetItemDialog : EventNewsDialog
{
    public const string PATH = EventPageDialog.DIALOGS_PATH + "EventBossGetItemDialog";

    public void Initialize(EventPackage package, int[] itemAmounts, int sendItemAmount)
    {
        package.Create("title_getitem", _window.Need("TitleRoot"));
        package.AddRow("get_senditem", _window.Need("List"), sendItemAmount);
        package.AddKeyRows("get_needitem", _window.Need("List"), itemAmounts);
    }
}
