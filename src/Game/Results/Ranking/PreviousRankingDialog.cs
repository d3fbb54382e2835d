namespace Lumo;

/// <summary>Shows how last week's ranking ended.</summary>
public sealed class PreviousRankingDialog : BaseDialog
{
    public const string PATH = "Dialogs/PreviousRankingDialog";

    public void InitVerticalList(RankingData rankingData) { }
}
