namespace Server.Features;

public sealed partial class FriendController
{
    /// <summary>A friend's character as its owner has raised it.</summary>
    public static void GetFriendCharacterData(Call call, int userId, int characterId)
    {
        var friend = call.Friends.Need(userId);
        var character = friend.Find(characterId)
            ?? throw CommandFailure.BadKey("CHARACTER_ID", "is none of the friend's");
        call.Reply["CHARACTER"] = call.Describe(character);
        call.Reply["USER_LV"] = $"{friend.Level}";
        // 1 would withhold the trial play. A trial costs a heart and sets no record, so it needs no limit of its own.
        call.Reply["TRIAL_PLAY"] = 0;
    }
}
