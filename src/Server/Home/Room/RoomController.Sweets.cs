namespace Server.Features;

public sealed partial class RoomController
{
    const int CandyId = 1;
    const int CakeId = 2;

    /// <summary>
    /// Ends a gift of sweets. The client has reported the character's joy just before, and that command has taken the
    /// sweet already, so that no intimacy is to be had without one.
    /// </summary>
    public static void SetUserSweets(Call call, ObjectType objectType, int objectId, int userId, int characterId)
    {
        if (objectType != ObjectType.Sweets || !call.Master.Sweets.TryGetValue(objectId, out var sweet))
            throw CommandFailure.BadKey("OBJECT_ID", "names no sweets");
        if (userId == call.Player.UserId)
            call.Owned(characterId);
        else
            BondWithOwner(call, userId, characterId);
        if (call.Player.SweetServed != sweet.Id)
            Serve(call, sweet);
        call.Player.SweetServed = 0;
        call.Reply["SWEETS_LIST"] = SweetsReplies.All(call);
    }

    /// <summary>Asked when the cake's rest is over.</summary>
    public static void UpdateSweetsData(Call call) => call.Reply["SWEETS_LIST"] = SweetsReplies.All(call);

    static Sweet SweetFor(Call call, Care care) => call.Master.Sweets[care == Care.Candy ? CandyId : CakeId];

    /// <summary>Takes a sweet out of the player's stock, or refuses the command.</summary>
    static Sweet Serve(Call call, Sweet sweet)
    {
        var player = call.Player;
        if (player.Sweets.GetValueOrDefault(sweet.Id) < 1)
            throw new CommandFailure(ResultCode.BadValue, $"{sweet.Name}がありません");
        if (sweet.RestLeft(player.CakeGiven, call.Now) > 0)
            throw new CommandFailure(ResultCode.BadValue, $"{sweet.Name}はまだあげられません");
        player.Sweets[sweet.Id]--;
        player.SweetServed = sweet.Id;
        if (sweet.Id == CakeId)
            (player.CakeGiven, player.MayGetCakeBonus) = (call.Now, true);
        return sweet;
    }
}
