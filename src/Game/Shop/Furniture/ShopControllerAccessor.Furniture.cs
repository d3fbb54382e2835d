using static Lumo.MoneyKpiData;

namespace Lumo;

public sealed partial class ShopControllerAccessor
{
    /// <summary>Adds the shop's pieces and sets to the caller's lists.</summary>
    public int GetShopFurnitureData(
        List<ShopFurnitureData> pieces,
        List<ShopFurnitureSetData> sets,
        Action<DBResult?>? callback = null
    ) => Send("getFurnitureShopData", [], result => ReadFurnitureShop(result, pieces, sets), callback);

    /// <param name="pieces">Gets the whole shop as it is after the purchase.</param>
    public int BuyFurniture(int furnitureID, List<ShopFurnitureData> pieces, Action<DBResult?>? callback = null) =>
        Send(
            "buyFurniture",
            new() { ["FURNITURE_ID"] = furnitureID },
            result => TakeBoughtFurniture(result, "Furniture", pieces, sets: []),
            callback
        );

    /// <summary>Buys what the player lacks of a set. The lists get the whole shop as it is afterwards.</summary>
    public int BuyFurnitureSet(
        int furnitureSetID,
        List<ShopFurnitureData> pieces,
        List<ShopFurnitureSetData> sets,
        Action<DBResult?>? callback = null
    ) =>
        Send(
            "buyFurnitureSet",
            new() { ["FURNITURE_SET_ID"] = furnitureSetID },
            result => TakeBoughtFurniture(result, "FurnitureSet", pieces, sets),
            callback
        );

    /// <summary>Puts a set that the player owns into a room.</summary>
    public int SetFurnitureSet(int roomID, int furnitureSetID, Action<DBResult?>? callback = null) =>
        Send(
            "setFurnitureSet",
            new() { ["ROOM_ID"] = roomID, ["FURNITURE_SET_ID"] = furnitureSetID },
            TakeRefurnishedRooms,
            callback,
            NetManager.ConnectionOptions.None
        );

    /// <summary>Gives the player's room a friend's layout, and buys what that needs as far as the coins reach.</summary>
    /// <param name="bought">Gets the pieces that were bought.</param>
    public int CopyFurniture(
        UserFurniturePositionData layout,
        List<ShopFurnitureData> bought,
        Action<DBResult?>? callback = null
    )
    {
        PostTable post = new() { ["FURNITURE_ID_LIST"] = string.Join(',', layout.FurnitureID.Skip(1)) };
        return Send("copyFurniture", post, Take, callback);

        void Take(DBResult result)
        {
            var balance = result.GetRecord<UserSecondCoinData>("USER_SECOND_COIN") ?? Data.UserSecondCoin;
            if (balance.Total < Data.UserSecondCoin.Total)
            {
                Data.TakeCoins(balance, L_MRSN_CODE.U_BUY_ITEM, "FurnitureCopy");
                _userInfoData.Send();
            }
            Data.UserSecondCoin = balance;
            bought.AddRange(result.GetRecords<ShopFurnitureData>("BOUGHT_LIST"));
            bought.ForEach(piece => ReportBought(piece.ID, piece.NameRoma));
            TakeRefurnishedRooms(result);
            Data.UserBingoData.BingoNetResultHandler(result, forceOpen: false);
        }
    }

    static void ReadFurnitureShop(DBResult result, List<ShopFurnitureData> pieces, List<ShopFurnitureSetData> sets)
    {
        pieces.AddRange(result.GetRecords<ShopFurnitureData>("FURNITURE_LIST"));
        sets.AddRange(result.GetRecords<ShopFurnitureSetData>("FURNITURE_SET_LIST"));
    }

    static void TakeOwnedFurniture(DBResult result)
    {
        if (result.GetListResult("UPDATE_FURNITURE_LIST") is not null)
            Data.UserFurnitureDataList = result.GetRecords<UserFurnitureData>("UPDATE_FURNITURE_LIST");
    }

    void TakeBoughtFurniture(
        DBResult result,
        string detail,
        List<ShopFurnitureData> pieces,
        List<ShopFurnitureSetData> sets
    )
    {
        Data.TakeCoins(result, L_MRSN_CODE.U_BUY_ITEM, detail);
        ReadFurnitureShop(result, pieces, sets);
        // The mark "new" alone would also name earlier purchases that the player hasn't tried yet.
        var ownedBefore = Data.UserFurnitureDataList.ConvertAll(static piece => piece.FurnitureID);
        TakeOwnedFurniture(result);
        foreach (var piece in Data.UserFurnitureDataList.Where(piece => !ownedBefore.Contains(piece.FurnitureID)))
        {
            if (piece.IsNew)
                ReportBought(piece.FurnitureID, piece.NameRoma);
        }
        _userInfoData.Send();
        Data.UserBingoData.BingoNetResultHandler(result, forceOpen: false);
    }

    void TakeRefurnishedRooms(DBResult result)
    {
        TakeOwnedFurniture(result);
        var before = Data.FurniturePositionDataList;
        Data.TakeFurniturePositions(result);
        if (Data.FurniturePositionDataList == before)
            return;
        foreach (var (was, now) in before.Zip(Data.FurniturePositionDataList))
            _userInfoData.AddMovedFurniture(was.FurnitureID, now.FurnitureID);
        _userInfoData.Send();
    }

    void ReportBought(int furnitureID, string name) =>
        _userInfoData.TellOfNewFurniture(furnitureID, name, ItemKpiData.L_RSN_CODE.BUY_ITEM);
}
