namespace Lumo;

/// <summary>One kind of items or tickets that the player owns.</summary>
public sealed class UserItemData : BaseData<UserItemData>
{
    public int ItemID { get; set; }
    public int Amount { get; set; }
    public string Name { get; set; } = "";
    public string NameRoma { get; set; } = "";
    public string Detail { get; set; } = "";

    public override UserItemData SetData(DBResult r)
    {
        ItemID = r.GetValue("ITEM_ID", 0);
        Amount = r.GetValue("AMOUNT", 0);
        Name = r.GetValue("NAME", "");
        NameRoma = r.GetValue("NAME_ROMA", "");
        Detail = r.GetValue("DETAIL", "");
        return this;
    }
}
