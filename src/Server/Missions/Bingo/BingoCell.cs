using System.ComponentModel.DataAnnotations;

namespace Server.Features;

/// <summary>One mission of the beginner's card.</summary>
public sealed class BingoCell
{
    public required Condition Condition { get; init; }

    [Range(1, 1_000_000_000)]
    public long Goal { get; init; } = 1;

    public required string Text { get; init; }

    /// <summary>The player's level from which it counts.</summary>
    [Range(1, 100)]
    public int Level { get; init; } = 1;
}
