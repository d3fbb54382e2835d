using System.ComponentModel.DataAnnotations;

namespace Server.Features;

/// <summary>Something sweet for the characters in the room.</summary>
public sealed class Sweet
{
    [Range(1, 2)]
    public required int Id { get; init; }

    public required string Name { get; init; }

    /// <summary>How long none of them can be given after one was.</summary>
    [Range(0, 604_800)]
    public int RestSeconds { get; init; }
}
