namespace Server.Features;

/// <summary>On a player's second day and on Sundays, one of the generous friends leaves a gift in the room.</summary>
sealed class WeeklyGift : IFriendHabit
{
    public IEnumerable<Delivery> On(DateOnly day, FriendProfile friend, Call call)
    {
        var player = call.Player;
        var isDue = day.DayOfWeek == DayOfWeek.Sunday || day == player.Joined.AddDays(1);
        if (!isDue || friend != SimulatedFriend.PickGenerous(call.Master, player.UserId, day.DayNumber))
            return [];
        var when = SimulatedFriend.WakingTime(day, 0);
        return [new(when, () => player.Gifts.TryLeave(friend.Id, when))];
    }
}
