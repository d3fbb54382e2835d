using System.ComponentModel.DataAnnotations;

namespace Server.Features;

/// <summary>Something sweet for the characters in the room.</summary>
public sealed class Sweet
{
    [Range(1, 2)]
    public required int Id { get; init; }

    public required string Name { get; init; }

    /// <summary>The coins that one costs.</summary>
    [Range(1, 1_000_000)]
    public required int Price { get; init; }

    /// <summary>The wait after giving one until the next can be given.</summary>
    [Range(0, 604_800)]
    public int RestSeconds { get; init; }
}
