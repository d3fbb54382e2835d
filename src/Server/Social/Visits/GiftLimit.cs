namespace Server.Features;

/// <summary>A player sends only so many gifts a day, to all friends together.</summary>
static class GiftLimit
{
    public static int Left(Call call) =>
        Math.Max(
            call.Master.Room.MysteryGiftsPerDay - call.Player.Friends.Values.Sum(bond => SentToday(call, bond)),
            0
        );

    public static void Count(Call call, int friend)
    {
        var bond = call.Player.BondWith(friend);
        (bond.GiftCount, bond.GiftsSent) = (SentToday(call, bond) + 1, call.Today);
    }

    static int SentToday(Call call, FriendBond bond) => call.Today.IsNewSince(bond.GiftsSent) ? 0 : bond.GiftCount;
}
