using System.ComponentModel.DataAnnotations;

namespace Server.Features;

/// <summary>A mission's place, in percent of the map from its lower left corner.</summary>
public sealed class MapPoint
{
    [Range(0, 100)]
    public required float X { get; init; }

    [Range(0, 100)]
    public required float Y { get; init; }

    public bool Treasure { get; init; }
}
