namespace Server.Features;

/// <summary>Some simulated friends send a heart every day. One that finds the present box full is lost.</summary>
sealed class DailyHeart : IFriendHabit
{
    static readonly Reward Heart = new() { Type = ObjectType.Heart };

    public IEnumerable<Delivery> On(DateOnly day, FriendProfile friend, Call call)
    {
        if (!friend.SendsHearts)
            return [];
        var when = SimulatedFriend.WakingTime(day, Chance.Of(friend.Id, day.DayNumber, call.Player.UserId));
        return [new(when, () => call.Player.Presents.TryAddFromFriend(Heart, friend.Id, when))];
    }
}
