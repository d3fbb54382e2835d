using System.ComponentModel.DataAnnotations;

namespace Server.Features;

/// <summary>Coins for a week's best score.</summary>
public sealed class ScoreReward
{
    [Range(1, int.MaxValue)]
    public required int Score { get; init; }

    [Range(1, 1_000_000)]
    public required int Coins { get; init; }
}
