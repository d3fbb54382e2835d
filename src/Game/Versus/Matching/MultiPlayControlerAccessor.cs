/*
 * Turns the steps of finding a rival into named operations, each with a table of posted values,
 * and passes them to the inherited Send, whose int goes back to the caller. MultiPlayManager hands
 * that int to ServerCall.SendQuietly to wait for the reply: Entry comes first, then Check at
 * intervals, then Prepare or Cancel. Friend challenges name players by MID string, whereas Entry
 * names the opponent by numeric user ID.
 */
namespace Lumo;

/// <summary>The commands that find a rival. The nominator is who challenges a friend, the nominee who is challenged.</summary>
public sealed class MultiPlayControlerAccessor() : ControllerAccessor("MultiPlay")
{
    public int GetFriendInfo(Action<DBResult?>? callback = null) => Send("getFriendInfo", [], take: null, callback);

    public int GetOpponentUserInfo(Action<DBResult?>? callback = null) =>
        Send("getOpponentUserInfo", [], take: null, callback);

    /// <summary>Challenges a friend.</summary>
    public int SetFriendNominee(string nomineeMID, Action<DBResult?>? callback = null) =>
        SendAboutNominee("setFriendNominee", nomineeMID, callback);

    public int ExtendFriendNominee(string nomineeMID, Action<DBResult?>? callback = null) =>
        SendAboutNominee("extendFriendNominee", nomineeMID, callback);

    /// <summary>Asks how the challenges of a player stand: one challenger's, or all.</summary>
    public int GetFriendNominators(string nomineeMID, string? nominatorMID, Action<DBResult?>? callback = null)
    {
        PostTable post = new() { ["NOMINEE_MID"] = nomineeMID };
        // Without a challenger the key is left out altogether, not posted empty, and that asks for
        // all challenges to the nominee.
        if (nominatorMID is not null)
            post["NOMINATOR_MID"] = nominatorMID;
        return Send("getFriendNominators", post, take: null, callback);
    }

    /// <summary>Accepts a friend's challenge.</summary>
    public int SetFriendNominator(string nominatorMID, Action<DBResult?>? callback = null) =>
        Send("setFriendNominator", new() { ["NOMINATOR_MID"] = nominatorMID }, take: null, callback);

    public int StartFriendNomineeMatching(string nomineeMID, Action<DBResult?>? callback = null) =>
        SendAboutNominee("startFriendNomineeMatching", nomineeMID, callback);

    public int CancelFriendNominee(string nomineeMID, Action<DBResult?>? callback = null) =>
        SendAboutNominee("cancelFriendNominee", nomineeMID, callback);

    public int Entry(MultiPlayManager.EntryType type, long highScore, int opponentUserID)
    {
        // The type goes out as its number, so a Nominator entry posts 2 and the values of
        // EntryType must stay as they are. BattleSearch passes 0 as the opponent when it looks for
        // anybody.
        PostTable post = new()
        {
            ["TYPE"] = (int)type,
            ["HIGH_SCORE"] = highScore,
            ["OPPONENT_USER_ID"] = opponentUserID,
        };
        return Send("entry", post, take: null, callback: null);
    }

    /// <summary>
    /// MultiPlayManager polls with this, sending the next only once the last call is over, and
    /// copies the reply's LOBBY entry into its lobby data.
    /// </summary>
    public int Check(Action<DBResult?>? callback = null) => Send("check", [], take: null, callback);

    public int Prepare(Action<DBResult?>? callback = null) => Send("prepare", [], take: null, callback);

    public int Start() => Send("start", [], take: null, callback: null);

    /// <summary>Withdraws the player from everything. The callback gets the friends, as of <see cref="GetFriendInfo"/>.</summary>
    public int Cancel(Action<DBResult?>? callback = null) => Send("cancel", [], take: null, callback);

    /// <summary>
    /// Posts the challenged player's MID as the only value, so the commands sent through here
    /// differ in operation name alone.
    /// </summary>
    int SendAboutNominee(string op, string nomineeMID, Action<DBResult?>? callback) =>
        Send(op, new() { ["NOMINEE_MID"] = nomineeMID }, take: null, callback);
}

public static partial class Accessors
{
    extension(NetManager net)
    {
        public MultiPlayControlerAccessor MultiPlay => net.GetAccessor<MultiPlayControlerAccessor>();
    }
}
