namespace Lumo;

/// <summary>The commands about friends.</summary>
public sealed class FriendControllerAccessor() : ControllerAccessor("Friend")
{
    /// <summary>Asks who can be invited, and what inviting brings.</summary>
    public int GetInviteUserData(Action<DBResult?>? callback = null) =>
        Send("getInviteUserData", [], take: null, callback);

    public int Invite(
        int inviteCountFromClient,
        int inviteCountTodayFromClient,
        string providerKey,
        Action<DBResult?>? callback = null
    )
    {
        PostTable post = new()
        {
            ["PROVIDER_KEY"] = providerKey,
            ["INVITE_COUNT"] = inviteCountFromClient,
            ["INVITE_COUNT_TODAY"] = inviteCountTodayFromClient,
        };
        return Send("invite", post, take: null, callback);
    }

    public int GetFriendCharacterData(int userID, int characterID, Action<DBResult?>? callback = null) =>
        Send(
            "getFriendCharacterData",
            new() { ["USER_ID"] = userID, ["CHARACTER_ID"] = characterID },
            take: null,
            callback
        );

    /// <param name="callback">Finds in "SEND_REST_SECONDS" when this friend can get the next one.</param>
    public int SendHeart(int friendUserID, string friendMID, Action<DBResult?>? callback = null) =>
        Send(
            "sendHeart",
            new() { ["FRIEND_USER_ID"] = friendUserID, ["FRIEND_MID"] = friendMID },
            take: null,
            callback
        );

    /// <summary>Asks which friends were begged for hearts too recently to be begged again.</summary>
    public int GetBegInfo(Action<DBResult?>? callback = null) => Send("getBegInfo", [], take: null, callback);

    public int SendBeg(int friendUserID, string friendUserKey, Action<DBResult?>? callback = null) =>
        Send(
            "sendBeg",
            new() { ["FRIEND_USER_ID"] = friendUserID, ["FRIEND_USER_KEY"] = friendUserKey },
            take: null,
            callback
        );

    /// <summary>Asks for the history of gifts between friends.</summary>
    public int GetMysteryGiftSendAndRecieveData(Action<DBResult?>? callback = null) =>
        Send("getMysteryGiftSendAndReceiveData", [], take: null, callback);

    public int GetFriendRoomData(int friendID, Action<DBResult?>? callback = null) =>
        Send("getFriendRoomData", new() { ["FRIEND_ID"] = friendID }, take: null, callback);

    /// <summary>Tells a friend of having been overtaken in the ranking.</summary>
    public int SendRankUp(string friendUserKey, Action<DBResult?>? callback = null) =>
        Send("sendRankUp", new() { ["FRIEND_USER_KEY"] = friendUserKey }, take: null, callback);
}

public static partial class Accessors
{
    extension(NetManager net)
    {
        public FriendControllerAccessor Friend => net.GetAccessor<FriendControllerAccessor>();
    }
}
