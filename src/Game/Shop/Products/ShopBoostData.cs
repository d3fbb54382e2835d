namespace Lumo;

/// <summary>A boost that is on sale before a play.</summary>
public sealed class ShopBoostData : BaseData<ShopBoostData>
{
    public int ID { get; set; }

    /// <summary>One of AppDefine.ITEM_ID_*.</summary>
    public int ItemID { get; set; }

    /// <summary>In coins.</summary>
    public int Price { get; set; }
    public bool IsSpecial { get; set; }
    public string Detail { get; set; } = "";

    public override ShopBoostData SetData(DBResult r)
    {
        ID = r.GetValue("ID", 0);
        ItemID = r.GetValue("ITEM_ID", 0);
        Price = r.GetValue("PRICE", 0);
        IsSpecial = r.GetValue("IS_SPECIAL", 0) != 0;
        Detail = r.GetValue("DETAIL", "");
        return this;
    }
}
