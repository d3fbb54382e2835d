using System.ComponentModel.DataAnnotations;

namespace Server.Features;

/// <summary>One meeting with the boss, which may take several tries.</summary>
public sealed class BossStage
{
    /// <summary>What a try costs of each kind of key.</summary>
    [Range(1, 99)]
    public required int Keys { get; init; }

    [Range(1, 9999)]
    public required int Hp { get; init; }

    /// <summary>The least and the most seconds between two series of hits.</summary>
    [Length(2, 2)]
    public required int[] Pause { get; init; }

    /// <summary>The least and the most hits of a series.</summary>
    [Length(2, 2)]
    public required int[] Hits { get; init; }

    public required EventPrize Prize { get; init; }
}
