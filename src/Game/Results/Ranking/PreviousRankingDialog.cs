namespace Lumo;

/// <summary>Shows how last week's ranking ended.</summary>
public sealed class PreviousRankingDialog : BaseDialog
{
    public const string PATH = "Dialogs/PreviousRankingDialog";

    public RankingList List { get; set; } = null!;

    public void InitVerticalList(RankingData rankingData) => List.Show(rankingData.UserList);
}
