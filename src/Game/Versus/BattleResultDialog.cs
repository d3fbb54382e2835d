namespace Lumo;

/// <summary>Tells who has won a versus play, and offers a rematch.</summary>
public sealed class BattleResultDialog : BaseDialog
{
    public const string Path = "Dialogs/BattleResultDialog";

    public void Setup(BattleEndData endData) => NotBuilt.Warn();
}
