namespace Server.Features;

public static partial class ShopController
{
    /// <summary>What becomes of a gift; the numbers are the client's.</summary>
    enum GiftOutcome
    {
        Sent = 0,
        NoPlace = 1,
        NothingNeeded = 2,
    }

    /// <summary>Leaves a gift in a friend's room. One that the friend can't take is not charged, and not counted.</summary>
    public static void BuyAndSendMysteryGift(Call call, int recieverId, string recieverMid)
    {
        call.Friends.NeedListed(recieverId);
        var (player, friend) = (call.Player, call.Friends.Need(recieverId, recieverMid));
        if (GiftLimit.Left(call) == 0)
            throw new CommandFailure(NoSuchOffer, "今日はもう\nギフトを送れません");
        var outcome =
            HasAllOfGift(call, friend) ? GiftOutcome.NothingNeeded
            : friend.TryLeaveGift() ? GiftOutcome.Sent
            : GiftOutcome.NoPlace;
        if (outcome == GiftOutcome.Sent)
        {
            call.SpendOpals(call.Master.Room.MysteryGiftPrice, TooFewOpals);
            GiftLimit.Count(call, recieverId);
            player.Gifts.NoteSent(recieverId, call.Now);
        }
        call.Reply["USER_PRESENT_FULL"] = (int)outcome;
    }

    static bool HasAllOfGift(Call call, IFriend friend) =>
        call.Master.Presents.GiftCharacters.All(id => friend.Find(id)?.MissingSkillExp(call.Master) == 0);
}
