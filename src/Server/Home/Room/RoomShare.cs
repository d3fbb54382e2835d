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
        var player = call.Player;
        var isThere = player.TutorialStep >= TutorialSteps.RoomGift && call.Today.IsNewSince(player.RoomGiftTaken);
        var gift = Chance.Pick(call.Master.RoomGifts, player.UserId, call.Today.DayNumber);
        var reply = gift.AsReply();
        reply["RECIEVE"] = (!isThere).AsFlag();
        return reply;
    }
}
