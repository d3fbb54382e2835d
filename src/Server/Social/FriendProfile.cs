using System.ComponentModel.DataAnnotations;

namespace Server.Features;

/// <summary>What the tables say of a simulated friend.</summary>
public sealed class FriendProfile
{
    /// <summary>The friend's user id; those of players are higher.</summary>
    [Range(1, 100_000)]
    public required int Id { get; init; }

    public required string Mid { get; init; }

    public required string Name { get; init; }

    [Range(1, 100)]
    public required int Level { get; init; }

    public required int Leader { get; init; }

    public required int Companion { get; init; }

    /// <summary>The levels of leader and companion.</summary>
    [MinLength(2), MaxLength(2)]
    public required int[] CharacterLevels { get; init; }

    /// <summary>The usual score of the friend.</summary>
    [Range(1, 100_000_000)]
    public required int Score { get; init; }

    /// <summary>How often the friend plays in a week.</summary>
    [Range(1, 100)]
    public required int Plays { get; init; }

    /// <summary>The friend sends every player a heart a day, now and then a gift, and at times begs for a heart.</summary>
    public bool SendsHearts { get; init; }

    /// <summary>The furniture in the friend's room, slot by slot; 0 leaves a slot empty.</summary>
    [MinLength(8), MaxLength(8)]
    public required int[] Room { get; init; }
}
