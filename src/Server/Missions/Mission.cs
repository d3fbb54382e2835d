using System.ComponentModel.DataAnnotations;

namespace Server.Features;

/// <summary>A goal and its reward.</summary>
public sealed class Mission
{
    /// <summary>No two missions of any list share a number.</summary>
    [Range(1, 9999)]
    public required int Id { get; init; }

    /// <summary>None for missions that the client reports as done.</summary>
    public Condition Condition { get; init; }

    [Range(1, 1_000_000_000)]
    public long Goal { get; init; } = 1;

    /// <summary>None for a mission that is worded as all of its condition are.</summary>
    public string? Detail { get; init; }

    public required Reward Reward { get; init; }
}
