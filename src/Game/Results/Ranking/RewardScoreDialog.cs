namespace Lumo;

/// <summary>Tells which score was reached last week, and the coins that it has earned.</summary>
public sealed class RewardScoreDialog : BaseDialog
{
    public const string PATH = "Dialogs/RewardScoreDialog";

    public void ChangeText(RewardScoreData reward) { }
}
