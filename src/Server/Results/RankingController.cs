namespace Server.Features;

/// <summary>The scores of the player's friends.</summary>
public sealed class RankingController
{
    /// <summary>This week's order. The client appends the friends who haven't played yet.</summary>
    public static void GetCurrentRankingData(Call call)
    {
        var (player, monday) = (call.Player, call.Player.Scores.Monday);
        var ranking = Standing.OfWeek(call, monday);
        if (player.Scores.BestOfWeek == 0)
            ranking = [.. ranking, new(ranking.Length + 1, player.Mid, Score: 0)];
        var end = monday.AddDays(7).ToDateTime(TimeOnly.MinValue);
        call.Reply["TIME_LEFT_SECONDS"] = call.SecondsUntil(end);
        call.Reply["RANKING_LIST"] = ranking.Select(standing => standing.AsReply()).ToArray();
        call.Reply["FRIEND_LIST"] = FriendReplies.HeartRests(call, call.Friends.ListedIds, "FRIEND_USER_ID");
    }

    public static void GetHighScoreOfSpecifiedUser(Call call, string userKey) =>
        call.Reply["USER_HIGH_SCORE"] = new Reply { ["SCORE"] = call.Friends.Need(userKey).Best };
}
