using System.ComponentModel.DataAnnotations;

namespace Server.Features;

/// <summary>A piece that is no character. What it does stands in the script that is named after its id.</summary>
public sealed class BoardItem
{
    [Range(8000, 9999)]
    public required int Id { get; init; }

    public required string Name { get; init; }

    /// <summary>In thousandths, by the bombs in the chain that may leave it.</summary>
    public ValuesByCount Chances { get; init; } = [];

    public ValuesByCount ChancesInFever { get; init; } = [];

    /// <summary>For a player who is close to losing a battle.</summary>
    public ValuesByCount ChancesInPinch { get; init; } = [];
}
