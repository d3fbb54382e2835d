namespace Server.Features;

/// <summary>
/// The two characters in the room: favourites, which change by the hour, or else the leader and the companion.
/// </summary>
sealed class RoomCharacterShare : IHomeShare
{
    public void AddToHome(Call call)
    {
        var player = call.Player;
        var favourites = player
            .Characters.Where(owned => owned.IsFavourite)
            .Select(owned => owned.Id)
            .OrderBy(id => Chance.Of(id, call.Today.DayNumber, call.Now.Hour));
        var room = favourites.Append(player.Leader).Append(player.Companion).Distinct().Take(2).ToArray();
        call.Reply["ROOM_CHARACTER1"] = room[0];
        call.Reply["ROOM_CHARACTER2"] = room.ElementAtOrDefault(1);
    }
}
