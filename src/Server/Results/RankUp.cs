namespace Server.Features;

/// <summary>The news that a play has lifted the player past a friend in this week's ranking.</summary>
static class RankUp
{
    /// <summary>
    /// Adds "RANK_UP" to the reply if the week's best score, as it is stored now, has passed a friend's. Of several
    /// friends it names the best.
    /// </summary>
    public static void AddToReply(Call call, long bestOfWeekBefore)
    {
        var ranking = Standing.OfWeek(call, call.Player.Scores.Monday);
        if (ranking.SkipWhile(standing => standing.Mid != call.Player.Mid).ToArray() is not [var own, var next, ..])
            return;
        if (next.Score < bestOfWeekBefore)
            return;
        call.Reply["RANK_UP"] = new Reply
        {
            ["SELF_MID"] = own.Mid,
            ["SELF_SCORE"] = own.Score,
            ["SELF_RANK"] = own.Rank,
            ["TARGET_MID"] = next.Mid,
            ["TARGET_SCORE"] = next.Score,
            ["TARGET_RANK"] = next.Rank,
        };
    }
}
