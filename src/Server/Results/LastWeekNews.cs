namespace Server.Features;

/// <summary>
/// Shows last week's ranking at the first visit of a new week, and pays for the player's place and score.
/// </summary>
sealed class LastWeekNews : IHomeNews
{
    public void Tell(Call call)
    {
        var scores = call.Player.Scores;
        var isNewWeek = call.Player.SeesHomeNews() && scores.RankingPaid != scores.Monday;
        var news = new Reply { ["IS_FIRST_LOGIN_THIS_WEEK"] = isNewWeek.AsFlag() };
        call.Reply["RANKING_SCORE_REWARD"] = news;
        if (!isNewWeek)
            return;
        scores.RankingPaid = scores.Monday;
        news["PREVIOUS_RANKING"] = PayForPlace(call);
        news["REWARD_SCORE"] = PayForScore(call);
    }

    static Reply[] PayForPlace(Call call)
    {
        var prizes = call.Master.Ranking.Places;
        var ranking = Standing.OfWeek(call, call.Player.Scores.Monday.AddDays(-7));
        if (ranking.FirstOrDefault(standing => standing.Mid == call.Player.Mid) is { } own && own.Rank <= prizes.Length)
            PayCoins(call, prizes[own.Rank - 1], PresentReason.Ranking);
        return [.. ranking.Select(standing => standing.AsReply())];
    }

    static Reply PayForScore(Call call)
    {
        var reward = call.Master.Ranking.Scores.LastOrDefault(step => step.Score <= call.Player.Scores.BestOfLastWeek);
        if (reward is not null)
            PayCoins(call, reward.Coins, PresentReason.Score);
        return new() { ["SCORE_THRESHOLD"] = reward?.Score ?? 0, ["REWARD_AMOUNT"] = reward?.Coins ?? 0 };
    }

    static void PayCoins(Call call, int amount, PresentReason reason) =>
        call.Player.Presents.Add(Reward.Coins(amount), reason, call.Now);
}
