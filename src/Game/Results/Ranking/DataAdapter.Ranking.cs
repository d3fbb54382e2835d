namespace Lumo;

public sealed partial class DataAdapter
{
    public bool IsFirstLoginThisWeek { get; set; }

    /// <summary>How last week ended. Both come with a week's first visit, and are dropped once they were shown.</summary>
    public RankingData? PreviousRankingData { get; set; }
    public RewardScoreData? RewardScoreData { get; set; }

    [ReadsHomeIndex]
    void TakeRanking(DBResult result)
    {
        var news = result.GetNestResult("RANKING_SCORE_REWARD");
        IsFirstLoginThisWeek = news?.GetValue("IS_FIRST_LOGIN_THIS_WEEK", 0) == 1;
        (PreviousRankingData, RewardScoreData) = (null, null);
        if (news is null || !IsFirstLoginThisWeek)
            return;
        PreviousRankingData = new PreviousRankingData().SetData(news);
        RewardScoreData = news.GetRecord<RewardScoreData>("REWARD_SCORE");
        if (RewardScoreData is null)
            Log.Error("Error RewardScoreData#SetData");
    }
}
