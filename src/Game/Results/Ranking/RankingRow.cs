namespace Lumo;

/// <summary>What the rows of all rankings show: rank, profile picture, name, score and leader.</summary>
public abstract class RankingRow : Component
{
    /// <summary>The distance from one row of a list to the next.</summary>
    public const int Pitch = 160;

    /// <summary>The ranks up to this have crowns of their own; the others share a badge with their number.</summary>
    protected const int LastCrown = 3;

    protected RankingUserData User { get; private set; } = new();

    /// <param name="list">Without one, the pictures are fetched at once.</param>
    public virtual void Setup(RankingUserData row, ScrollView? list = null)
    {
        User = row;
        var sprites = ResourceManager.Inst;
        Object.Need<Image>().Sprite = sprites.GetSprite(row.IsMine ? "ui_rank_row_self" : "ui_rank_row");
        var icon = row.Rank is >= 1 and <= LastCrown ? row.Rank : LastCrown + 1;
        Object.Need<Image>("ImageRankIcon").Sprite = sprites.GetSprite($"ui_rank_icon_rank_{icon}");
        Object.Need<Label>("TextRank").Text = row.Rank > LastCrown ? $"{row.Rank}" : "";
        Object.Need<FriendPlate>().Show(row.Name, row.IconUrl, row.MainCharacterID, list);
        Object.Need<Label>("TextScore").Text = $"{row.Score:N0}";
    }
}
