using System.ComponentModel.DataAnnotations;

namespace Server.Features;

/// <summary>The weights of the score's terms, in thousandths, and what larger bombs count as.</summary>
public sealed class ScoreRatios
{
    [Range(0, 100_000)]
    public required int Union { get; init; }

    [Range(0, 100_000)]
    public required int Spark { get; init; }

    [Range(0, 100_000)]
    public required int Combo { get; init; }

    [Range(0, 100_000)]
    public required int Pom { get; init; }

    [Range(1, 100)]
    public required int PomsOfLevel2 { get; init; }

    [Range(1, 100)]
    public required int PomsOfLevel3 { get; init; }
}
