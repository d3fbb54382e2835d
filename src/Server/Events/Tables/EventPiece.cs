using System.ComponentModel.DataAnnotations;

namespace Server.Features;

/// <summary>A piece that falls only in an event's plays, one at a time.</summary>
public sealed class EventPiece
{
    [Range(8000, 8999)]
    public required int Id { get; init; }

    public required string Name { get; init; }

    /// <summary>The blasts that it takes.</summary>
    [Range(1, 9)]
    public required int Hits { get; init; }

    /// <summary>The ordinary pieces that fall between the end of one and the coming of the next.</summary>
    [Range(0, 999)]
    public required int Spacing { get; init; }

    /// <summary>In one play.</summary>
    [Range(1, 99)]
    public required int Max { get; init; }

    /// <summary>What the offer of more time says while one is on the board.</summary>
    public required string Cheer { get; init; }

    public int CountIn(PlayReport report) => Math.Min(report.Popped(Id), Max);
}
