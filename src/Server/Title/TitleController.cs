using Server.Files;
using Server.Storage;

namespace Server.Features;

/// <summary>What the title screen asks before the game begins.</summary>
[Through(Gate.Title)]
public sealed class TitleController(TrafficCipher cipher, PackageFolder packages, PlayerStore store)
{
    [Through(Gate.Open)]
    public void GetStartCode(Call call) => call.Envelope["START_CODE"] = cipher.NewSession().ToStartCode();

    /// <summary>Every reply carries the time; this one carries nothing else.</summary>
    [Through(Gate.Open)]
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

    /// <summary>Asked twice, because a reply was lost, it gives the same account.</summary>
    public void CreateAccount(Call call)
    {
        CheckDevice(call.Post);
        if (call.Player.UserId == 0)
            call.Player = PlayerRecord.NewAccount(call.Master, store.NewUserId(), call.Post.Text("MID"), call.Now);
        call.Reply["USER_ID"] = call.Player.UserId;
        TitleReplies.WriteFriends(call);
    }

    public static void UpdateAccount(Call call)
    {
        CheckDevice(call.Post);
        if (call.Player.UserId == 0)
            throw CommandFailure.NoAccount();
        TitleReplies.WriteFriends(call);
    }

    public static void GetMasterData(Call call) => TitleReplies.WriteMasterData(call);

    static void CheckDevice(PostValues post)
    {
        post.CheckProvider();
        post.Text("OS_INFORMATION", longest: 1024);
    }
}
