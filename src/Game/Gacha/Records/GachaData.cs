using static Lumo.ResourceManager;

namespace Lumo;

/// <summary>The catalogue: the boxes that are open, and what the point exchange offers.</summary>
public sealed class GachaData : BaseData<GachaData>
{
    public GachaInfo[] GachaInfoList { get; private set; } = [];
    public FeatureInfo[] FeatureList { get; private set; } = [];

    public int GachaPoint { get; set; }
    public ExchangeInfo[] ExchangeCharacterList { get; set; } = [];
    public ExchangeInfo[] ExchangeItemList { get; set; } = [];
    public ExchangeInfo[] ExchangeFurnitureList { get; set; } = [];

    /// <summary>The first box of a kind, or none.</summary>
    public GachaInfo? GetGachaInfo(GachaType type) => Array.Find(GachaInfoList, box => box.GachaType == type);

    public FeatureInfo? GetFeatureInfo(GachaInfo box) => Array.Find(FeatureList, list => list.GachaID == box.GachaID);

    /// <summary>Takes the tickets that a draw has left. Several boxes may be paid with the same ones.</summary>
    public void SetTicketAmount(int ticketItemID, int amount)
    {
        foreach (var box in GachaInfoList.Where(box => box.TicketItemID == ticketItemID))
            box.TicketAmount = amount;
        Common.Inst.Data.GetUserItemData(ticketItemID)?.Amount = amount;
    }

    /// <summary>Takes what is left in all boxes: a skill that a draw has completed also empties the others of its character.</summary>
    public void TakeQuantities(DBResult drawn)
    {
        foreach (var row in drawn.GetRows("GACHA_QUANTITY_LIST"))
            Array
                .Find(GachaInfoList, box => box.GachaID == row.GetValue("GACHA_ID", 0))
                ?.Quantity = row.GetValue("QUANTITY", 0);
    }

    public override GachaData SetData(DBResult r)
    {
        GachaInfoList = [.. r.GetRecords<GachaInfo>("GACHA_LIST")];
        var featured = r.GetMap("FEATURE_LIST");
        FeatureList =
        [
            .. from box in GachaInfoList
            let key = $"{box.GachaID}"
            where featured.ContainsKey(key)
            select new FeatureInfo { GachaID = box.GachaID }.SetData([.. featured.GetRows(key)]),
        ];
        return this;
    }

    /// <summary>Takes the balance and the offers, which come in a reply of their own.</summary>
    public GachaData SetExchangeData(DBResult r)
    {
        GachaPoint = r.GetValue("GACHA_POINT", 0);
        var offers = r.GetRows("EXCHANGE_LIST").ToLookup(static row => row.GetValue("OBJECT_TYPE", 0));
        ExchangeCharacterList = Read<ExchangCharacterInfo>(ObjectType.Character);
        ExchangeItemList = Read<ExchangeInfo>(ObjectType.Item);
        ExchangeFurnitureList = Read<ExchangeInfo>(ObjectType.Furniture);
        return this;

        ExchangeInfo[] Read<T>(int objectType)
            where T : ExchangeInfo, new() => [.. offers[objectType].Select(static row => new T().SetData(row))];
    }
}
