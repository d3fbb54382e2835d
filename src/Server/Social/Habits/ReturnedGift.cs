namespace Server.Features;

/// <summary>For each gift that a simulated friend gets, one lies in the sender's room the next morning.</summary>
sealed class ReturnedGift : IFriendHabit
{
    public IEnumerable<Delivery> On(DateOnly day, FriendProfile friend, Call call)
    {
        var (gifts, when) = (call.Player.Gifts, SimulatedFriend.WakingTime(day, 0));
        return gifts
            .Sent.Where(gift => gift.Friend == friend.Id && DateOnly.FromDateTime(gift.When).AddDays(1) == day)
            .Select(_ => new Delivery(when, () => gifts.TryLeave(friend.Id, when)));
    }
}
