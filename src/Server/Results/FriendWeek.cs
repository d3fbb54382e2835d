namespace Server.Features;

/// <summary>
/// What a simulated friend scored in a week. Nothing of it is stored: each play has its fixed time and score, and counts
/// once its time has come.
/// </summary>
public static class FriendWeek
{
    const int WakesAt = 7;
    const int HoursAwake = 16;

    /// <summary>The friend's best score of the running week so far.</summary>
    public static long BestSoFar(Friend friend, DateTime now) => Best(friend, Scores.MondayOf(now), now);

    /// <summary>The friend's best score of a week that is over.</summary>
    public static long Best(Friend friend, DateOnly monday) => Best(friend, monday, DateTime.MaxValue);

    static long Best(Friend friend, DateOnly monday, DateTime until)
    {
        var best = 0L;
        for (var play = 0; play < friend.Plays; play++)
        {
            var day = monday
                .ToDateTime(TimeOnly.MinValue)
                .AddDays((int)(7 * Chance.Of(friend.Id, monday.DayNumber, play, 1)));
            var time = day.AddHours(WakesAt + HoursAwake * Chance.Of(friend.Id, monday.DayNumber, play, 2));
            if (time <= until)
                best = Math.Max(best, Score(friend, Chance.Of(friend.Id, monday.DayNumber, play, 3)));
        }
        return best;
    }

    /// <summary>Mostly a little under the friend's usual score, now and then twice as much.</summary>
    static long Score(Friend friend, double luck) => (long)(friend.Score * (0.6 + 1.4 * luck * luck * luck)) / 10 * 10;
}
