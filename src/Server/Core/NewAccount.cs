using System.ComponentModel.DataAnnotations;

namespace Server.Features;

/// <summary>What a player begins with.</summary>
public sealed class NewAccount
{
    /// <summary>The player's name until another is known; {0} counts the world's players from 1.</summary>
    public required string Name { get; init; }

    /// <summary>0 leads through the tutorial, 150 leaves it out.</summary>
    [Range(0, 150)]
    public required int TutorialStep { get; init; }

    [Range(0, 1_000_000)]
    public required int Opals { get; init; }

    [Range(0, 1_000_000)]
    public required int Coins { get; init; }

    /// <summary>The first two become leader and companion.</summary>
    [MinLength(1)]
    public required int[] Characters { get; init; }

    /// <summary>They stand in the first room from the start.</summary>
    public required int[] Furniture { get; init; }

    /// <summary>Items and sweets.</summary>
    public required Reward[] Things { get; init; }
}
