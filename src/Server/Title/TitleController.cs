using Server.Files;

namespace Server.Features;

/// <summary>What the title screen asks before the game begins.</summary>
[Access(Access.Title)]
public sealed class TitleController(TrafficCipher cipher, PackageFolder packages)
{
    [Access(Access.Open)]
    public void GetStartCode(Call call) => call.Envelope["START_CODE"] = cipher.NewSession().ToStartCode();

    /// <summary>Every reply carries the time; this one carries nothing else.</summary>
    [Access(Access.Open)]
    public static void GetServerTime(Call call) { }

    public void GetAssetBundleInfo(Call call)
    {
        call.Reply["ASSETBUNDLE_VERSION"] = packages.Version;
        call.Reply["ASSETBUNDLE_LIST"] = packages.Names.Select(name => new Reply { ["NAME"] = name });
    }

    public static void CheckAccount(Call call)
    {
        call.Reply["USER_ID"] = call.Player.UserId;
        call.Reply["IS_USER"] = call.Player.UserId == 0 ? 0 : 1;
        call.Reply["INVALID_ACCOUNT"] = false;
    }

    /// <summary>Sent again after a lost reply, it gives the same account.</summary>
    public static void CreateAccount(Call call, Device device)
    {
        if (call.Player.UserId == 0)
            call.Player = call.Players.Create(call.Mid, userId =>
                PlayerRecord.NewAccount(call.Master, userId, call.Mid, call.Now)
            );
        call.Reply["USER_ID"] = call.Player.UserId;
        UpdateAccount(call, device);
    }

    public static void UpdateAccount(Call call, Device device)
    {
        if (call.Player.UserId == 0)
            throw CommandFailure.NoAccount();
        call.Friends.RenewList();
        call.Reply["FRIEND_LIST"] = FriendReplies.List(call);
    }

    public static void GetMasterData(Call call)
    {
        var (reply, master) = (call.Reply, call.Master);
        reply["MASTER_VERSION"] = master.Version;
        reply.AddOpals(call);
        reply.AddCoins(call);
        reply["ROOM_BANNER_LIST"] = BannerShare.Banners(call);
        reply["ALL_CHARACTER_LIST"] = CharacterReplies.All(master);
        reply["STATE_MODES"] = BehaviourReplies.Personalities(master.Behaviour);
        reply["STATE_MODES_MATRIX"] = BehaviourReplies.NextMoods(master.Behaviour);
        reply["TIPS"] = master.Tips.Select((tip, index) => tip.AsReply(number: index + 1)).ToArray();
    }
}
