using System.Runtime.InteropServices;

namespace Lumo;

/// <summary>The commands of the title screen. What they answer goes into the player's state.</summary>
public sealed partial class TitleControllerAccessor() : ControllerAccessor("Title")
{
    /// <summary>Asks for the session's own keys, which the reply's reader takes.</summary>
    public int GetStartCode() => Net.LoadStartWithNoCheck(Controller, "getStartCode", []);

    /// <summary>Asks for the server's clock, which every reply carries.</summary>
    public int GetServerTime() => Net.LoadStartWithNoCheck(Controller, "getServerTime", []);

    /// <summary>Asks which asset packages there are now.</summary>
    public int GetAssetBundleInfo(Action<DBResult> callback) => SendWithNoCheck("getAssetBundleInfo", [], callback);

    /// <param name="callback">Told whether the player has an account, and whether it is locked.</param>
    public int CheckAccount(Action<bool, bool> callback) => SendWithNoCheck("checkAccount", [], result =>
        {
            Data.User.UserID = result.GetValue("USER_ID", 0);
            callback(result.GetValue("IS_USER", 0) == 1, result.GetValue("INVALID_ACCOUNT", false));
        });

    public int CreateAccount(Action<DBResult> callback) => SendWithNoCheck("createAccount", DescribeDevice(), result =>
        {
            Data.User.UserID = result.GetValue("USER_ID", 0);
            TakeFriends(result, callback);
        });

    public int UpdateAccount(Action<DBResult> callback) =>
        SendWithNoCheck("updateAccount", DescribeDevice(), result => TakeFriends(result, callback));

    public int GetMasterData() => SendWithNoCheck("getMasterData", [], TakeMasterData);

    /// <summary>
    /// Queues a command for the endpoint without the commit lock. The action runs only if the reply has a "RESULT".
    /// </summary>
    int SendWithNoCheck(string op, PostTable post, Action<DBResult> onResult) =>
        Net.LoadStartWithNoCheck(
            Controller,
            op,
            post,
            reply =>
            {
                if (reply.GetNestResult("RESULT") is { } result)
                    onResult(result);
                else
                    Log.Info($"Title/{op} brought no result");
            },
            CanRetry
        );

    static PostTable DescribeDevice() =>
        new() { ["PROVIDER_ID"] = DorvAuthApi.ProviderID, ["OS_INFORMATION"] = RuntimeInformation.OSDescription };

    static void TakeFriends(DBResult result, Action<DBResult> callback)
    {
        Data.FriendDataList = result.GetRecords<FriendData>("FRIEND_LIST");
        callback(result);
    }

    /// <summary>
    /// Reads the tables that the reply brings. The version is saved last, so that a failure half-way fetches them
    /// again.
    /// </summary>
    static void TakeMasterData(DBResult result)
    {
        Data.UserFirstCoin = result.GetRecord<UserFirstCoinData>("USER_FIRST_COIN") ?? Data.UserFirstCoin;
        Data.UserSecondCoin = result.GetRecord<UserSecondCoinData>("USER_SECOND_COIN") ?? Data.UserSecondCoin;
        if (result.ContainsKey("ROOM_BANNER_LIST"))
            Data.RoomBannerData.SetData(result.GetListResult("ROOM_BANNER_LIST") ?? new DBResult([]));
        if (result.ContainsKey("ALL_CHARACTER_LIST"))
            Data.AllCharacterBaseDataList = result.GetRecords<CharacterBaseData>("ALL_CHARACTER_LIST");
        if (result.ContainsKey("STATE_MODES"))
            Data.CharacterStateModesDataList = result.GetRecords<CharacterStateModesData>("STATE_MODES");
        if (result.ContainsKey("STATE_MODES_MATRIX"))
            Data.CharacterStateModesMatrixDataList = result.GetRecords<CharacterStateModesMatrixData>(
                "STATE_MODES_MATRIX"
            );
        if (result.ContainsKey("TIPS"))
            Data.TipsDataList = result.GetRecords<TipsData>("TIPS");
        Common.Inst.AppData.MasterDataVersion = result.GetValue("MASTER_VERSION", 0);
        Common.Inst.SaveAppData();
    }
}

public static partial class Accessors
{
    extension(NetManager net)
    {
        public TitleControllerAccessor Title => net.GetAccessor<TitleControllerAccessor>();
    }
}
