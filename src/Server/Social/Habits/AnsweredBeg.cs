namespace Server.Features;

/// <summary>Simulated friends answer most requests for a heart, within a few minutes.</summary>
sealed class AnsweredBeg : IFriendHabit
{
    const double AnswerChance = 2.0 / 3;
    const double SoonestMinutes = 1;
    const double LatestMinutes = 3;

    static readonly Reward Heart = new() { Type = ObjectType.BegReply };

    public IEnumerable<Delivery> On(DateOnly day, FriendProfile friend, Call call)
    {
        if (!call.Player.Friends.TryGetValue(friend.Id, out var bond) || bond.Begged == default)
            return [];
        var slowness = Chance.Of(friend.Id, call.Player.UserId, bond.Begged.Ticks) / AnswerChance;
        if (slowness >= 1)
            return [];
        var when = bond.Begged.AddMinutes(double.Lerp(SoonestMinutes, LatestMinutes, slowness));
        return [new(when, () => call.Player.Presents.TryAddFromFriend(Heart, friend.Id, when))];
    }
}
