namespace Lumo;

/// <summary>
/// The commands about what happens in a room. It takes sweets and the number of presents from the replies; the callers
/// read the rest.
/// </summary>
public sealed class RoomControllerAccessor() : ControllerAccessor("Room")
{
    readonly SocialKpiData _socialData = new KpiDataFactory().CreateData<SocialKpiData>(KpiEventName.SOCIAL);

    static int RoomOwnerID => RoomController.Inst?.RoomOwnerID ?? 0;

    public int UpdateCharacterIntimacy(int characterID, int upType, Action<DBResult?>? callback = null) =>
        Send(
            "setCharacterIntimacyPoint",
            new() { ["CHARACTER_ID"] = characterID, ["UP_TYPE"] = upType },
            take: null,
            callback
        );

    /// <summary>The same for the friend's character who visits the player's room.</summary>
    public int UpdateFriendCharacterIntimacy(int upType, Action<DBResult?>? callback = null) =>
        Send(
            "setFriendCharacterIntimacyPoint",
            new()
            {
                ["CHARACTER_ID"] = Data.VisitorCharacterID,
                ["USER_ID"] = Data.VisitorID,
                ["UP_TYPE"] = upType,
            },
            take: null,
            callback
        );

    /// <summary>Analytics hear of the candy whatever the server answers.</summary>
    public int GiveFriendCandy(int characterID, int friendID, string friendMID, Action<DBResult?>? callback = null)
    {
        var post = new PostTable
        {
            ["CHARACTER_ID"] = characterID,
            ["FRIEND_ID"] = friendID,
            ["FRIEND_MID"] = friendMID,
        };
        return Net.LoadStart(Controller, "giveFriendCandy", post, OnReply, CanRetry);

        void OnReply(DBResult reply)
        {
            _socialData.SetData(SocialKpiData.L_RSN_CODE.GIVE_SWEETS, friendMID);
            _socialData.Send();
            if (reply.GetValue("RESULT_CODE", 0) == 0)
                callback?.Invoke(reply.GetNestResult("RESULT"));
        }
    }

    /// <param name="userID">Whose character got the sweets.</param>
    public int SetSweetsGiven(int type, int ID, int userID, int characterID, Action<DBResult?>? callback = null) =>
        Send(
            "setUserSweets",
            new()
            {
                ["OBJECT_TYPE"] = type,
                ["OBJECT_ID"] = ID,
                ["USER_ID"] = userID,
                ["CHARACTER_ID"] = characterID,
            },
            Data.TakeSweets,
            callback
        );

    public int UpdateSweetsData(Action<DBResult?>? callback = null) =>
        Send("updateSweetsData", [], Data.TakeSweets, callback);

    /// <summary>Takes the day's gift.</summary>
    public int SetGiftRecieved(Action<DBResult?>? callback = null) =>
        Send("setGiftRecieved", [], TakePresentCount, callback);

    /// <summary>Takes the gift for stroking a character of the friend whose room is shown.</summary>
    public int TouchFriendCharacter(Action<DBResult?>? callback = null) =>
        Send("touchFriendCharacter", new() { ["FRIEND_ID"] = RoomOwnerID }, TakePresentCount, callback);

    public int OpenMysteryGiftList(Action<DBResult?>? callback = null) =>
        Send("openMysteryGift", [], TakePresentCount, callback);

    public int GetMysteryGiftDialogData(Action<DBResult?>? callback = null) =>
        Send("getMysteryGiftDialogData", new() { ["FRIEND_ID"] = RoomOwnerID }, take: null, callback);

    public int GetSpecialLoginBonusData(Action<DBResult?>? callback = null) =>
        Send("getSpecialLoginBonusList", [], take: null, callback);

    static void TakePresentCount(DBResult result) =>
        Data.User.MailNum = result.GetValue("PRESENT_NUM", Data.User.MailNum);
}

public static partial class Accessors
{
    extension(NetManager net)
    {
        public RoomControllerAccessor Room => net.GetAccessor<RoomControllerAccessor>();
    }
}
