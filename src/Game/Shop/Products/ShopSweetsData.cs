namespace Lumo;

/// <summary>Sweets that are on sale.</summary>
public sealed class ShopSweetsData : BaseData<ShopSweetsData>
{
    /// <summary>The product, by which it is bought.</summary>
    public int ItemID { get; set; }
    public int Type { get; set; }

    /// <summary>Which sweets: one of AppDefine.SWEETS_*_ID.</summary>
    public int ID { get; set; }
    public int Amount { get; set; }

    /// <summary>In coins.</summary>
    public int Price { get; set; }
    public string Name { get; set; } = "";

    public override ShopSweetsData SetData(DBResult r)
    {
        ItemID = r.GetValue("ITEM_ID", 0);
        (Type, ID, Amount) = r.GetReward();
        Price = r.GetValue("PRICE", 0);
        Name = r.GetValue("NAME", "");
        return this;
    }
}
