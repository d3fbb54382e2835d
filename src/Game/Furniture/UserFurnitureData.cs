namespace Lumo;

/// <summary>A piece of furniture that the player owns.</summary>
public sealed class UserFurnitureData : BaseData<UserFurnitureData>
{
    public int FurnitureID { get; set; }

    /// <summary>The number of the <see cref="FurnitureSlot"/> that the piece fits.</summary>
    public int PositionID { get; set; }

    /// <summary>The player has not tried it in a room yet.</summary>
    public bool IsNew { get; set; }
    public string Name { get; set; } = "";
    public string NameRoma { get; set; } = "";
    public string SetName { get; set; } = "";
    public string Detail { get; set; } = "";

    public override UserFurnitureData SetData(DBResult r)
    {
        FurnitureID = r.GetValue("ID", 0);
        PositionID = r.GetValue("POSITION_ID", 0);
        IsNew = r.GetValue("IS_NEW", 0) != 0;
        Name = r.GetValue("NAME", "");
        NameRoma = r.GetValue("NAME_ROMA", "");
        SetName = r.GetValue("SET_NAME", "");
        Detail = r.GetValue("DETAIL", "");
        return this;
    }
}
