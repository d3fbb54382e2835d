namespace Lumo;

/// <summary>The player's best results and public profile.</summary>
public sealed class UserRecordData : BaseData<UserRecordData>
{
    public int MaxChain { get; set; }
    public int MaxCombo { get; set; }
    public int MaxCoin { get; set; }
    public int TotalPlaytimes { get; set; }
    public int TotalBombCount { get; set; }
    public string Name { get; set; } = "";
    public string IconURL { get; set; } = "";
    public long AllHighScore { get; set; }
    public long CurrentHighScore { get; set; }

    public override UserRecordData SetData(DBResult r)
    {
        MaxChain = r.GetValue("MAX_CHAIN", 0);
        MaxCombo = r.GetValue("MAX_COMBO", 0);
        MaxCoin = r.GetValue("MAX_COIN", 0);
        TotalPlaytimes = r.GetValue("TOTAL_PLAY_TIMES", 0);
        TotalBombCount = r.GetValue("TOTAL_BOMB_COUNT", 0);
        Name = PlayerProfile.CleanName(r.GetValue("NAME", ""));
        IconURL = PlayerProfile.SmallIcon(r.GetValue("ICON_URL", ""));
        AllHighScore = r.GetValue("ALL_HIGH_SCORE", 0L);
        CurrentHighScore = r.GetValue("CURRENT_HIGH_SCORE", 0L);
        return this;
    }
}
