namespace Lumo;

public sealed partial class ShopControllerAccessor
{
    /// <summary>Adds the shop's pieces and sets to the caller's lists.</summary>
    public int GetShopFurnitureData(
        List<ShopFurnitureData> pieces,
        List<ShopFurnitureSetData> sets,
        Action<DBResult?>? callback = null
    )
    {
        return Send("getFurnitureShopData", [], Take, callback);

        void Take(DBResult result)
        {
            pieces.AddRange(result.GetRecords<ShopFurnitureData>("FURNITURE_LIST"));
            sets.AddRange(result.GetRecords<ShopFurnitureSetData>("FURNITURE_SET_LIST"));
        }
    }
}
