using System.ComponentModel.DataAnnotations;

namespace Server.Features;

/// <summary>The highest level that a character can reach until the next cap is released for coins.</summary>
public sealed class LevelCap
{
    [Range(1, 100)]
    public required int Level { get; init; }

    [Range(0, 10_000_000)]
    public int Price { get; init; }
}
