namespace Server.Features;

public sealed partial class FriendController
{
    /// <summary>A friend's character as its owner has raised it, and fonder by the sweets that the player gave it.</summary>
    public static void GetFriendCharacterData(Call call, int userId, int characterId)
    {
        var friend = call.Friends.Need(userId);
        var character = friend.Find(characterId)
            ?? throw CommandFailure.BadKey("CHARACTER_ID", "is none of the friend's");
        var reply = call.Describe(character);
        var given = call.Player.Friends.GetValueOrDefault(userId)?.Intimacy ?? 0;
        reply.AddIntimacy(character.Intimacy + given, call.Master.Levels);
        call.Reply["CHARACTER"] = reply;
        call.Reply["USER_LV"] = $"{friend.Level}";
        // 1 would withhold the trial play. A trial costs a heart and sets no record, so it needs no limit of its own.
        call.Reply["TRIAL_PLAY"] = 0;
    }
}
