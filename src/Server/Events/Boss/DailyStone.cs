namespace Server.Features;

/// <summary>In a boss week, some of the simulated friends who take part send a power stone each day.</summary>
sealed class DailyStone : IFriendHabit
{
    /// <summary>One friend in so many sits a boss week out.</summary>
    const int OneRestsIn = 3;

    public static bool TakesPart(int friendId, WeeklyEvent weekly) =>
        (friendId + Calendar.RoundOf(weekly.Week)) % OneRestsIn != 0;

    public IEnumerable<Delivery> On(DateOnly day, FriendProfile friend, Call call)
    {
        var when = SimulatedFriend.WakingTime(day, Chance.Of(call.Player.UserId, friend.Id, day.DayNumber));
        if (call.Player.BossStandingAt(when) is not { } standing)
            return [];
        var senders = call
            .Master.FriendProfiles.Keys.Where(id => TakesPart(id, WeeklyEvent.At(when)))
            .OrderBy(id => Chance.Of(day.DayNumber, id))
            .Take(call.Master.Boss.SendersPerDay);
        return senders.Contains(friend.Id) ? [new(when, standing.ReceiveStone)] : [];
    }
}
