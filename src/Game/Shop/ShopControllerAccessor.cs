using static Lumo.MoneyKpiData;

namespace Lumo;

/// <summary>The commands of the shops. Those that ask for products add them to the caller's list.</summary>
public sealed partial class ShopControllerAccessor() : ControllerAccessor("Shop")
{
    readonly UserInfoKpiData _userInfoData = new();

    /// <summary>Raised when the balance of opals has been fetched after a purchase.</summary>
    public event Action<ShopControllerAccessor>? OnFirstCoinUpdate;

    /// <summary>A payment was begun, and the server has not told the balance since.</summary>
    public bool IsFirstCoinBalanceDue { get; set; }

    /// <summary>The packs come without prices: those are the platform's.</summary>
    public int GetShopFirstData(List<ShopFirstData> products, Action<DBResult?>? callback = null) =>
        Send("getFirstShopData", [], result => ReadProducts(result, products, ReadPack), callback);

    public int GetShopSecondData(List<ShopSecondData> products, Action<DBResult?>? callback = null) =>
        Send("getSecondShopData", [], result => ReadProducts(result, products, ReadExchange), callback);

    public int GetShopAPData(List<ShopAPData> products, Action<DBResult?>? callback = null) =>
        Send("getAPShopData", [], result => ReadProducts(result, products, ReadExchange), callback);

    public int GetShopBoostData(List<ShopBoostData> products, Action<DBResult?>? callback = null) =>
        Send(
            "getBoostShopData",
            [],
            result => products.AddRange(result.GetRecords<ShopBoostData>("BOOST_ITEM_LIST")),
            callback
        );

    public int BuySecond(int itemID, string itemCode, Action<DBResult?>? callback = null) =>
        Send("buySecond", new() { ["ITEM_ID"] = itemID, ["ITEM_CODE"] = itemCode }, TakeBoughtCoins, callback);

    public int BuyAP(int itemID, string itemCode, Action<DBResult?>? callback = null) =>
        Send("buyAP", new() { ["ITEM_ID"] = itemID, ["ITEM_CODE"] = itemCode }, TakeBoughtHearts, callback);

    /// <summary>Fetches the balance after the platform has reported a payment to the server.</summary>
    public int GetFirstCoinBalance(Action<DBResult?>? callback = null)
    {
        PostTable post = new() { ["COIN_PAID"] = Data.UserFirstCoin.Paid, ["COIN_FREE"] = Data.UserFirstCoin.Free };
        return Send(
            "getFirstCoinBalanceAfterBuying",
            post,
            TakeBoughtOpals,
            callback,
            NetManager.ConnectionOptions.None
        );
    }

    /// <summary>The currency shops' products come as numbered keys, such as "ITEM1_AMOUNT", not as a list.</summary>
    static void ReadProducts<T>(DBResult r, List<T> products, Action<DBResult, T, string> readRest)
        where T : ShopFirstData, new()
    {
        for (var number = 1; number <= r.GetValue("ITEM_NUM", 0); number++)
        {
            var prefix = $"ITEM{number}_";
            var product = new T
            {
                ID = r.GetValue(prefix + "ID", 0),
                Amount = r.GetValue(prefix + "AMOUNT", 0),
                FreeAmount = r.GetValue(prefix + "FREE_AMOUNT", 0),
                IsSpecial = r.GetValue(prefix + "IS_SPECIAL", 0),
            };
            readRest(r, product, prefix);
            products.Add(product);
        }
    }

    static void ReadPack(DBResult r, ShopFirstData product, string prefix)
    {
        product.Type = r.GetEnumValue(prefix + "TYPE", ShopFirstType.FIRST_COIN);
        product.LoginBonusPurchased = r.GetValue(prefix + "LOGIN_BONUS_PURCHASED", 0) == 1;
        product.ItemCode = r.GetValue(prefix + "PRODUCT_ID_A", "");
    }

    static void ReadExchange(DBResult r, ShopFirstData product, string prefix) =>
        (product.Price, product.ItemCode) = (r.GetValue(prefix + "PRICE", 0), r.GetValue(prefix + "ITEM_CODE", ""));

    void TakeBoughtCoins(DBResult result)
    {
        Data.TakeOpals(result, L_MRSN_CODE.U_BUY_GOLD, "Opal");
        Data.TakeCoins(result, L_MRSN_CODE.G_BUY_BY_1ST, "Coin");
        _userInfoData.Send();
    }

    void TakeBoughtHearts(DBResult result)
    {
        var before = Data.User.AP;
        Data.User.AP = result.GetValue("AP", 0);
        MoneyKpiData.SendAP(Data.User.AP - before, L_MRSN_CODE.G_BUY_BY_1ST, "AP");
        Data.TakeOpals(result, L_MRSN_CODE.U_BUY_AP, "Opal");
        _userInfoData.Send();
    }

    void TakeBoughtOpals(DBResult result)
    {
        IsFirstCoinBalanceDue = false;
        var balance = result.GetRecord<UserFirstCoinData>("USER_FIRST_COIN") ?? Data.UserFirstCoin;
        if (balance.Total == Data.UserFirstCoin.Total)
            Data.UserFirstCoin = balance;
        else
        {
            Data.TakeOpals(balance, L_MRSN_CODE.G_BUY_AT_SHOP, "Opal");
            _userInfoData.Send();
        }
        OnFirstCoinUpdate?.Invoke(this);
    }
}

public static partial class Accessors
{
    extension(NetManager net)
    {
        public ShopControllerAccessor Shop => net.GetAccessor<ShopControllerAccessor>();
    }
}
