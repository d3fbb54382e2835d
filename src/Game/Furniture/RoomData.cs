namespace Lumo;

/// <summary>A room that is not the player's own: a friend's, or an event's. Whoever opens it fills all but the layout.</summary>
public sealed class RoomData : BaseData<RoomData>
{
    public int UserID { get; set; }
    public string Name { get; set; } = "";
    public int EventCharacterID { get; set; } = 3;
    public int MainCharacterID { get; set; }
    public int SubCharacterID { get; set; }

    /// <summary>The furniture by the number of its <see cref="FurnitureSlot"/>.</summary>
    public int[] FurnitureID { get; set; } = [0, 1, 2, 3, 4, 5, 6, 7, 8];

    /// <summary>What a visitor may still do today: give candy, and get a gift for a stroke.</summary>
    public bool canGiveSweets { get; set; }
    public bool canTouch { get; set; }
    public bool containsNoSaleFurniture { get; set; }

    public override RoomData SetData(DBResult r)
    {
        UserFurniturePositionData.ReadSlots(r, FurnitureID);
        return this;
    }
}
