namespace Server.Features;

/// <summary>
/// What a simulated friend scores. Nothing of it is stored: each play of a week has its fixed time and score, and
/// counts once that time has passed.
/// </summary>
public static class SimulatedScores
{
    enum Draw
    {
        Day = 1,
        Hour,
        Score,
    }

    /// <summary>
    /// The friend's best score of the week that begins on a Monday, as far as it has been played by now.
    /// </summary>
    public static long BestOfWeek(FriendProfile friend, DateOnly monday, DateTime now)
    {
        var best = 0L;
        for (var play = 0; play < friend.Plays; play++)
        {
            var day = monday.AddDays((int)(7 * Drawn(Draw.Day)));
            if (SimulatedFriend.WakingTime(day, Drawn(Draw.Hour)) <= now)
                best = Math.Max(best, Score(friend, Drawn(Draw.Score)));

            double Drawn(Draw what) => Chance.Of(friend.Id, monday.DayNumber, play, (int)what);
        }
        return best;
    }

    /// <summary>The friend's record from before the world began: a little more than any week can bring.</summary>
    public static long Best(FriendProfile friend) => Score(friend, luck: 1 + 0.05 * Chance.Of(friend.Id));

    /// <summary>Mostly a little under the friend's usual score, now and then twice as much.</summary>
    static long Score(FriendProfile friend, double luck) =>
        (long)(friend.Score * (0.6 + 1.4 * luck * luck * luck)) / 10 * 10;
}
