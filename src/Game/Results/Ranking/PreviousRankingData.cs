namespace Lumo;

/// <summary>Reads last week's final order, which lists only those who played.</summary>
public sealed class PreviousRankingData
{
    readonly RankingData _rankingData = new();

    public RankingData SetData(DBResult r)
    {
        _rankingData.UserList = [.. RankingUserData.ReadKnown(r, "PREVIOUS_RANKING")];
        return _rankingData;
    }
}
