namespace Server.Features;

/// <summary>A place in a week's ranking.</summary>
sealed record Standing(int Rank, string Mid, long Score)
{
    /// <summary>
    /// The sender and the listed friends by their best scores of the week that began on a Monday, without those who
    /// haven't played. The sender has to beat a friend's score to stand before the friend.
    /// </summary>
    public static Standing[] OfWeek(Call call, DateOnly monday) =>
        [
            .. call
                .Friends.Listed.Select(friend => (friend.Mid, Score: friend.BestOfWeek(monday)))
                .Append((call.Player.Mid, Score: call.Player.Scores.BestOf(monday)))
                .Where(entry => entry.Score > 0)
                .OrderByDescending(entry => entry.Score)
                .Select((entry, index) => new Standing(index + 1, entry.Mid, entry.Score)),
        ];

    public Reply AsReply() =>
        new()
        {
            ["RANK"] = Rank,
            ["MID"] = Mid,
            ["SCORE"] = Score,
        };
}
