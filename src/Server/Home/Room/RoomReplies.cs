namespace Server.Features;

/// <summary>Who and what is in the player's room today.</summary>
static class RoomReplies
{
    const int VisitHours = 4;
    const double VisitChance = 0.6;

    /// <summary>From this step of the tutorial on, the room's first character has a gift.</summary>
    const int FirstGiftStep = 80;

    /// <summary>The gift of the room's first character. One that was taken stays away until the next day.</summary>
    public static Reply Gift(Call call)
    {
        var player = call.Player;
        var isThere = player.TutorialStep >= FirstGiftStep && call.Today().IsNewSince(player.RoomGiftTaken);
        var gift = Chance.Pick(call.Master.Home.Gifts, player.UserId, call.Today().DayNumber);
        return new()
        {
            ["OBJECT_TYPE"] = (int)gift.Reward.Type,
            ["OBJECT_ID"] = gift.Reward.Id,
            ["AMOUNT"] = gift.Reward.Amount,
            ["RECIEVE"] = (!isThere).AsFlag(),
            ["MESSAGE"] = gift.Message,
        };
    }

    /// <summary>Two different characters: favourites by turns, or else the leader and the companion.</summary>
    public static void AddCharacters(this Reply reply, Call call)
    {
        var player = call.Player;
        var favourites = player
            .Characters.Where(owned => owned.IsFavourite)
            .Select(owned => owned.Id)
            .OrderBy(id => Chance.Of(id, call.Today().DayNumber, call.Now.Hour));
        var room = favourites.Append(player.Leader).Append(player.Companion).Distinct().Take(2).ToArray();
        reply["ROOM_CHARACTER1"] = room[0];
        reply["ROOM_CHARACTER2"] = room.ElementAtOrDefault(1);
    }

    /// <summary>Now and then a friend drops in with the own leader, and stays for some hours.</summary>
    public static void AddVisitor(this Reply reply, Call call)
    {
        long[] visit =
        [
            call.Player.UserId,
            call.Player.VisitorTurn,
            call.Today().DayNumber,
            call.Now.Hour / VisitHours,
        ];
        var friends = call.Master.Friends.Values.ToArray();
        var visitor = Chance.Of(visit) < VisitChance ? Chance.Pick(friends, [.. visit, 1]) : null;
        reply["VISITOR"] = visitor?.Id ?? 0;
        reply["VISITOR_CHARACTER_ID"] = visitor?.Leader ?? 0;
    }
}
