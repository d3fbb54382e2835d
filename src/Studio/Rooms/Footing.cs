namespace Studio.Rooms;

/// <summary>How a piece of furniture meets the room, which decides its shadow.</summary>
enum Footing
{
    /// <summary>It fills its area and is cut off there.</summary>
    Fills,

    Hangs,

    /// <summary>It stands on its origin.</summary>
    Stands,

    Lies,
}
