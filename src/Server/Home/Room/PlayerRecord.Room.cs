namespace Server.Features;

public sealed partial class PlayerRecord
{
    public const int MaxRooms = 3;

    public SortedDictionary<int, int> Sweets { get; set; } = [];

    /// <summary>When a cake was last given.</summary>
    public DateTime CakeGiven { get; set; }

    /// <summary>A cake was given since the last of the day's gifts.</summary>
    public bool MayGetCakeBonus { get; set; }

    /// <summary>The id of the sweet that a character has just eaten, until the client asks for the new stock; or 0.</summary>
    public int SweetServed { get; set; }

    public SortedSet<int> Furniture { get; set; } = [];

    public SortedSet<int> NewFurniture { get; set; } = [];

    /// <summary>The furniture of the open rooms, slot by slot from slot 1; 0 is an empty slot.</summary>
    public List<int[]> Rooms { get; set; } = [];

    /// <summary>The number of the room that is shown, from 1.</summary>
    public int Room { get; set; }

    /// <summary>The last day on which the room's first character handed over its gift.</summary>
    public DateOnly RoomGiftTaken { get; set; }
}
