namespace Server.Play;

/// <summary>What the commands of the title screen answer from the player's record and the tables.</summary>
public static class TitleReplies
{
    /// <summary>The part of createAccount and updateAccount that names the player's friends.</summary>
    public static void WriteFriends(Call call) => call.Reply["FRIEND_LIST"] = Array.Empty<object>();

    /// <summary>The whole answer of getMasterData.</summary>
    public static void WriteMasterData(Call call)
    {
        call.Reply["MASTER_VERSION"] = call.Master.Version;
    }
}
