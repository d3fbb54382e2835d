namespace Lumo;

public sealed partial class ShopControllerAccessor
{
    public int GetShopSweetsData(List<ShopSweetsData> products, Action<DBResult?>? callback = null) =>
        Send(
            "getSweetsShopData",
            [],
            result => products.AddRange(result.GetRecords<ShopSweetsData>("SWEETS_ITEM_LIST")),
            callback
        );

    public int BuySweets(int itemID, Action<DBResult?>? callback = null) =>
        Send("buySweets", new() { ["ITEM_ID"] = itemID }, TakeBoughtSweets, callback);

    void TakeBoughtSweets(DBResult result)
    {
        var (type, id, total) = result.GetReward();
        var owned = Data.SweetsDataList.FindLast(sweets => sweets.Type == type && sweets.ID == id);
        var bought = total - (owned?.Amount ?? 0);
        owned?.Amount = total;
        _userInfoData.TellOfSweets(id, bought, ItemKpiData.L_RSN_CODE.BUY_ITEM);
        Data.TakeCoins(result, MoneyKpiData.L_MRSN_CODE.U_BUY_ITEM, UserSweetsData.NameOf(id));
        _userInfoData.Send();
    }
}
