namespace Lumo;

/// <summary>The commands of the gacha.</summary>
public sealed class GachaControllerAccessor() : ControllerAccessor("Gacha")
{
    /// <summary>What costs something is sent again only when the player says so.</summary>
    const NetManager.ConnectionOptions NoRetry = NetManager.ConnectionOptions.None;

    public int GetGachaData(Action<DBResult?>? callback = null) => Send("getGachaInfo", [], take: null, callback);

    /// <summary>The caller reads the reply into a <see cref="GachaResultData"/>.</summary>
    public int Lottery(int gachaID, bool isMulti, bool useTicket, Action<DBResult?> callback)
    {
        PostTable post = new()
        {
            ["GACHA_ID"] = gachaID,
            ["IS_MULTI"] = isMulti ? 1 : 0,
            ["USE_TICKET"] = useTicket ? 1 : 0,
        };
        return Send("lottery", post, TakeBingo, callback, NoRetry);
    }

    public int GetExchangeData(Action<DBResult?> callback) => Send("getExchangeInfo", [], take: null, callback);

    public int PointExchange(int exchangeID, Action<DBResult?> callback) =>
        Send("pointExchange", new() { ["EXCHANGE_ID"] = exchangeID }, take: null, callback, NoRetry);

    static void TakeBingo(DBResult result) => Data.UserBingoData.BingoNetResultHandler(result, forceOpen: false);
}

public static partial class Accessors
{
    extension(NetManager net)
    {
        public GachaControllerAccessor Gacha => net.GetAccessor<GachaControllerAccessor>();
    }
}
