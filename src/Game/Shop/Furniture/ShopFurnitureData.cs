namespace Lumo;

/// <summary>A piece of furniture in the shop.</summary>
public sealed class ShopFurnitureData : BaseData<ShopFurnitureData>
{
    public int ID { get; set; }
    public int PositionID { get; set; }
    public int ReleaseLV { get; set; }

    /// <summary>In coins.</summary>
    public int Price { get; set; }
    public string Name { get; set; } = "";
    public string NameRoma { get; set; } = "";
    public string SetName { get; set; } = "";
    public string Detail { get; set; } = "";

    /// <summary>1 if the player owns it.</summary>
    public int Gotten { get; set; }

    public override ShopFurnitureData SetData(DBResult r)
    {
        ID = r.GetValue("ID", 0);
        PositionID = r.GetValue("POSITION_ID", 0);
        ReleaseLV = r.GetValue("RELEASE_LV", 0);
        Price = r.GetValue("PRICE", 0);
        Name = r.GetValue("NAME", "");
        NameRoma = r.GetValue("NAME_ROMA", "");
        SetName = r.GetValue("SET_NAME", "");
        Detail = r.GetValue("DETAIL", "");
        Gotten = r.GetValue("GOTTEN", 0);
        return this;
    }
}
