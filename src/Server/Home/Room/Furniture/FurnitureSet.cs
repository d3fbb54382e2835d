using System.ComponentModel.DataAnnotations;

namespace Server.Master;

/// <summary>Seven pieces of furniture that belong together, one for each slot but the background's.</summary>
public sealed class FurnitureSet
{
    /// <summary>Sets and pieces name their icons by number, so their numbers must not meet.</summary>
    [Range(60_001, 60_999)]
    public required int Id { get; init; }

    public required string Name { get; init; }

    /// <summary>The player's level from which the shop offers it.</summary>
    [Range(1, 999)]
    public int Level { get; init; } = 1;

    /// <summary>Coins a piece; none for a set that is not sold.</summary>
    [Range(1, 1_000_000)]
    public int? Price { get; init; }

    public required string Detail { get; init; }
}
