using System.ComponentModel.DataAnnotations;

namespace Server.Features;

/// <summary>The event of the maps.</summary>
public sealed class MapTable
{
    public required EventPiece Chest { get; init; }

    /// <summary>What a point with a treasure asks for, and what it gives.</summary>
    public required EventMission ChestMission { get; init; }

    public required EventPrize Treasure { get; init; }

    /// <summary>In the order of their pictures in the event's package.</summary>
    [MinLength(1)]
    public required EventMap[] Maps { get; init; }

    public int Missions => Maps.Sum(map => map.Points.Length);
}
