using Server.Features;

namespace Server.Tests;

static partial class FullestPlayer
{
    static void FillRoom(PlayerRecord player)
    {
        player.Rooms = [.. Enumerable.Repeat(player.Rooms[0], PlayerRecord.MaxRooms)];
        player.Furniture = player.NewFurniture = [.. Tables.Furniture.Keys];
        player.Sweets = new(Tables.Sweets.Keys.ToDictionary(id => id, _ => 9999));
        (player.CakeGiven, player.MayGetCakeBonus, player.SweetServed, player.RoomGiftTaken) = (Now, true, 2, Today);
    }
}
