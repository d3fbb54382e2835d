namespace Lumo;

/// <summary>The layout of one of the player's rooms.</summary>
public sealed class UserFurniturePositionData : BaseData<UserFurniturePositionData>
{
    public const int SlotCount = 8;
    public const int RoomCount = 3;

    public int RoomID { get; set; }

    /// <summary>The furniture by the number of its <see cref="FurnitureSlot"/>; 0 is none, and index 0 no slot.</summary>
    public int[] FurnitureID { get; set; } = new int[SlotCount + 1];

    public override UserFurniturePositionData SetData(DBResult r)
    {
        ReadSlots(r, FurnitureID);
        return this;
    }

    public UserFurniturePositionData Clone() => new() { RoomID = RoomID, FurnitureID = [.. FurnitureID] };

    /// <summary>Fills a layout from a map whose keys are the slots' numbers.</summary>
    internal static void ReadSlots(DBResult r, int[] layout)
    {
        for (var slot = 1; slot <= SlotCount; slot++)
            layout[slot] = r.GetValue($"{slot}", 0);
    }
}
