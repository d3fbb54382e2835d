namespace Server.Features;

/// <summary>What stands and lies in the player's room.</summary>
sealed class RoomShare : IHomeShare
{
    public void AddToHome(Call call)
    {
        call.Reply["GIFT"] = Gift(call);
        call.Reply["SWEETS_LIST"] = SweetsReplies.All(call);
        call.Reply["FURNITURE_LIST"] = FurnitureReplies.Owned(call);
        call.Reply["FURNITURE_POSITION_LIST"] = FurnitureReplies.Rooms(call);
    }

    /// <summary>
    /// Today's gift of the room's first character. Once it is taken, there is none until the next day.
    /// </summary>
    public static Reply Gift(Call call)
    {
        var reply = GiftOfToday(call).AsReply();
        reply["RECIEVE"] = (!HasGift(call)).AsFlag();
        return reply;
    }

    public static bool HasGift(Call call) =>
        call.Player.TutorialStep >= TutorialSteps.RoomGift && call.Today.IsNewSince(call.Player.RoomGiftTaken);

    public static DayReward GiftOfToday(Call call) =>
        Chance.Pick(call.Master.RoomGifts, call.Player.UserId, call.Today.DayNumber);
}
