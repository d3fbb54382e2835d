using System.ComponentModel.DataAnnotations;

namespace Server.Features;

/// <summary>The beginner's card: nine missions, three by three.</summary>
public sealed class Bingo
{
    [MinLength(9), MaxLength(9)]
    public required BingoCell[] Cells { get; init; }

    /// <summary>For the first complete line, the second and so on.</summary>
    [MinLength(8), MaxLength(8)]
    public required Reward[] Lines { get; init; }
}
