namespace Lumo;

/// <summary>A set of furniture in the shop.</summary>
public sealed class ShopFurnitureSetData : BaseData<ShopFurnitureSetData>
{
    public int ID { get; set; }
    public int ReleaseLV { get; set; }
    public string Name { get; set; } = "";
    public string Detail { get; set; } = "";
    public List<ContentData> ContentList { get; set; } = [];

    public override ShopFurnitureSetData SetData(DBResult r)
    {
        ID = r.GetValue("FURNITURE_SET_ID", 0);
        ReleaseLV = r.GetValue("RELEASE_LV", 0);
        Name = r.GetValue("NAME", "");
        Detail = r.GetValue("DETAIL", "");
        ContentList = r.GetRecords<ContentData>("FURNITURE");
        return this;
    }

    /// <summary>One of the set's pieces.</summary>
    public sealed class ContentData : BaseData<ContentData>
    {
        public int ID { get; set; }
        public int Price { get; set; }
        public string Name { get; set; } = "";

        public override ContentData SetData(DBResult r)
        {
            ID = r.GetValue("FURNITURE_ID", 0);
            Price = r.GetValue("PRICE", 0);
            Name = r.GetValue("NAME", "");
            return this;
        }
    }
}
