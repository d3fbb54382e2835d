namespace Lumo;

/// <summary>The page of the boss event.</summary>
public sealed class EventBossDialog : EventPageDialog
{
    public const string PATH = DIALOGS_PATH + "EventBossDialog";

    public override IEnumerator<Wait> SetEventData(EventData eventData) => NotBuilt.Steps();

    public override IEnumerator<Wait> SetDataFromPuzzleEndData(PuzzleEndData endData) => NotBuilt.Steps();
}
