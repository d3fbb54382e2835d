using System.ComponentModel.DataAnnotations;

namespace Server.Features;

/// <summary>What each level of the player brings.</summary>
public sealed class LevelGains
{
    /// <summary>In thousandths of a play's score.</summary>
    [Range(0, 100)]
    public required int ScoreBonus { get; init; }

    [Range(0, 99)]
    public required int Hearts { get; init; }

    [Range(1, 99)]
    public required int Opals { get; init; }
}
