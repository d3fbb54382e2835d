namespace Server.Features;

/// <summary>Every simulated friend answers the day's first heart with one of their own, some minutes later.</summary>
sealed class ReturnedHeart : IFriendHabit
{
    const double SoonestMinutes = 2;
    const double LatestMinutes = 20;

    static readonly Reward Heart = new() { Type = ObjectType.Heart };

    public IEnumerable<Delivery> On(DateOnly day, FriendProfile friend, Call call)
    {
        if (!call.Player.Friends.TryGetValue(friend.Id, out var bond) || bond.FirstHeartSent == default)
            return [];
        var sent = bond.FirstHeartSent;
        var slowness = Chance.Of(friend.Id, call.Player.UserId, DateOnly.FromDateTime(sent).DayNumber);
        var when = sent.AddMinutes(double.Lerp(SoonestMinutes, LatestMinutes, slowness));
        return [new(when, () => call.Player.Presents.TryAddFromFriend(Heart, friend.Id, when))];
    }
}
