namespace Lumo;

/// <summary>
/// A room's places for furniture. The number is the index in a layout, and the name that of the object in the room.
/// </summary>
public enum FurnitureSlot
{
    None = 0,
    RoomBG = 1,
    Wall = 2,
    WallDecoration = 3,
    FurnitureLeft = 4,
    FurnitureRight = 5,
    Floor = 6,
    Carpet = 7,
    Oenament = 8,
}
