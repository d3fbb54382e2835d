using System.ComponentModel.DataAnnotations;

namespace Server.Features;

/// <summary>What receiving a present brings besides the present itself.</summary>
public sealed class PresentRules
{
    /// <summary>The coins for taking a friend's heart within an hour.</summary>
    [Range(0, 10_000)]
    public required int HeartBonus { get; init; }

    /// <summary>The coins in place of a character or a piece of furniture that is of no more use.</summary>
    [Range(1, 1_000_000)]
    public required int Consolation { get; init; }

    /// <summary>A friend's gift holds one of these characters.</summary>
    [MinLength(1)]
    public required int[] GiftCharacters { get; init; }
}
