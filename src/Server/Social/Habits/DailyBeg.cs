namespace Server.Features;

/// <summary>Every day one of the generous friends has given too many hearts away, and begs for one.</summary>
sealed class DailyBeg : IFriendHabit
{
    enum Draw
    {
        Friend = 1,
        Hour,
    }

    public IEnumerable<Delivery> On(DateOnly day, FriendProfile friend, Call call)
    {
        var player = call.Player;
        if (friend != SimulatedFriend.PickGenerous(call.Master, player.UserId, day.DayNumber, (int)Draw.Friend))
            return [];
        var when = SimulatedFriend.WakingTime(day, Chance.Of(player.UserId, day.DayNumber, (int)Draw.Hour));
        var beg = new Reward { Type = ObjectType.Beg, Id = friend.Id };
        return [new(when, () => player.Presents.TryAddFromFriend(beg, friend.Id, when))];
    }
}
