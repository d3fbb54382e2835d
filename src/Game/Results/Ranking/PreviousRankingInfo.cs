namespace Lumo;

/// <summary>A row of last week's ranking. The crowned ranks show the coins that they have won.</summary>
public sealed class PreviousRankingInfo : RankingRow
{
    /// <summary>As in the server's ranking.json. Each has a picture of its own.</summary>
    static readonly int[] Prizes = [3000, 2000, 1000];

    public Image Prize { get; set; } = null!;

    public override void Setup(RankingUserData row, ScrollView? list = null)
    {
        base.Setup(row, list);
        Prize.Object.Active = row.Rank is >= 1 and <= LastCrown;
        if (Prize.Object.Active)
            Prize.Sprite = ResourceManager.Inst.GetSprite($"ui_rank_icon_coinget_{Prizes[row.Rank - 1]}");
    }
}
