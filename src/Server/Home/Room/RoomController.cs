namespace Server.Features;

/// <summary>The commands about life in a room: strokes, sweets and gifts.</summary>
public sealed partial class RoomController
{
    /// <summary>Only a character's first stroke of a day counts; later ones are answered and change nothing.</summary>
    public static void SetCharacterIntimacyPoint(Call call, int characterId, Care upType)
    {
        var owned = call.Owned(characterId);
        var curve = call.Master.Levels.Intimacy;
        var levelBefore = Levels.Reached(curve, owned.Intimacy);
        var isFirstStroke = upType == Care.Stroke && call.Today.IsNewSince(owned.Stroked);
        var points = upType == Care.Stroke ? Stroke(call, owned) : Feed(call, owned, SweetFor(call, upType));
        owned.Intimacy = Raised(call, owned.Intimacy, points);
        call.Reply["CHARACTER_DATA"] = call.Describe(owned);
        var makesWish = isFirstStroke && CharacterWishes.TryBegin(call, owned.Id);
        call.Reply["IS_CHARACTER_MISSION"] = makesWish.AsFlag();
        if (makesWish)
            call.Reply.AddWishes(call, call.Player.Missions.Wishes);
        var newLevels = Enumerable.Range(levelBefore + 1, Levels.Reached(curve, owned.Intimacy) - levelBefore);
        call.Reply["CHARACTER_ACTION_RELEASE_LIST"] = newLevels
            .Select(level => new Reply { ["ID"] = owned.Id, ["LV"] = level })
            .ToArray();
    }

    /// <summary>For the friend's character who visits the room. Only sweets count.</summary>
    public static void SetFriendCharacterIntimacyPoint(Call call, int characterId, int userId, Care upType)
    {
        var bond = BondWithOwner(call, userId, characterId);
        if (upType != Care.Stroke)
            bond.Intimacy = Raised(call, bond.Intimacy, Serve(call, SweetFor(call, upType)).Intimacy);
    }

    /// <summary>For a character in a friend's room. Only the first candy of a day counts.</summary>
    public static void GiveFriendCandy(Call call, int characterId, int friendId, string friendMid)
    {
        if (call.Friends.Need(friendId).Mid != friendMid)
            throw CommandFailure.BadKey("FRIEND_MID", "is another friend's");
        var bond = BondWithOwner(call, friendId, characterId);
        if (!call.Today.IsNewSince(bond.CandyGiven))
            return;
        bond.Intimacy = Raised(call, bond.Intimacy, Serve(call, SweetFor(call, Care.Candy)).Intimacy);
        bond.CandyGiven = call.Today;
    }

    static int Stroke(Call call, OwnedCharacter owned)
    {
        if (!call.Today.IsNewSince(owned.Stroked))
            return 0;
        owned.Stroked = call.Today;
        return call.Master.Room.StrokeIntimacy;
    }

    static int Feed(Call call, OwnedCharacter owned, Sweet sweet)
    {
        Serve(call, sweet);
        owned.Eat(sweet.Satiety, call.Now);
        return sweet.Intimacy;
    }

    static int Raised(Call call, int intimacy, int points) =>
        Math.Max(intimacy, Math.Min(intimacy + points, call.Master.Room.MaxIntimacy));

    static FriendBond BondWithOwner(Call call, int friendId, int characterId) =>
        call.Friends.NeedListed(friendId).Find(characterId) is not null
            ? call.Player.BondWith(friendId)
            : throw CommandFailure.BadKey("CHARACTER_ID", "is not the friend's");
}
