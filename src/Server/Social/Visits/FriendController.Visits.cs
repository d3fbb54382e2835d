namespace Server.Features;

public sealed partial class FriendController
{
    /// <summary>A friend's room, what a copy of it would have to buy, and what a visitor may still do there today.</summary>
    public static void GetFriendRoomData(Call call, int friendId)
    {
        var room = call.Friends.NeedListed(friendId).Room;
        var bond = call.Player.Friends.GetValueOrDefault(friendId) ?? new();
        var lacking = FurnitureOffers.Lacking(call, room);
        var offers = new Reply();
        foreach (var (index, offer) in FurnitureOffers.Describe(call, lacking.Where(call.Sells)).Index())
            offers[$"{index + 1}"] = offer;
        call.Reply["FRIEND_FURNITURE_POSITION_LIST"] = FurnitureReplies.Room(room);
        call.Reply["NEW_FURNITURE_NUM"] = lacking.Count(call.Sells);
        call.Reply["NEW_FURNITURE_LIST"] = offers;
        call.Reply["CONTAINS_NO_SALE"] = (!lacking.All(call.Sells)).AsFlag();
        call.Reply["CAN_GIVE_CANDY"] = call.Today.IsNewSince(bond.CandyGiven).AsFlag();
        call.Reply["CAN_TOUCH"] = call.Today.IsNewSince(bond.Stroked).AsFlag();
    }
}
