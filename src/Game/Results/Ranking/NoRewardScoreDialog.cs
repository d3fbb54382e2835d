namespace Lumo;

/// <summary>Tells that last week's best score has earned no coins.</summary>
public sealed class NoRewardScoreDialog : BaseDialog
{
    public const string PATH = "Dialogs/NoRewardScoreDialog";
}
