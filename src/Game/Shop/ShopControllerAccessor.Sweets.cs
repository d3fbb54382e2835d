namespace Lumo;

public sealed partial class ShopControllerAccessor
{
    readonly ItemKpiData _itemData = new();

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
        var name = id == AppDefine.SWEETS_CANDY_ID ? "Candy" : "Cake";
        _itemData.SetDataForChange(
            ItemKpiData.L_ICAT_CODE.CONSUMPTION,
            $"{id}",
            name,
            bought,
            ItemKpiData.L_RSN_CODE.BUY_ITEM,
            ""
        );
        Analytics.SendEventData(_itemData);
        _userInfoData.AddItemData(
            $"{id}",
            $"{ResourceManager.ObjectType.Sweets}",
            UserInfoKpiData.L_CAT_CODE.CONSUMPTION,
            UserInfoKpiData.L_STAT_CODE.OWN
        );
        TakeCoins(result, MoneyKpiData.L_MRSN_CODE.U_BUY_ITEM, name);
        Analytics.SendEventData(_userInfoData);
    }
}
