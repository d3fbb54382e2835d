/*
 * Holds the values that tune battles. All are required, so leaving one out is an error, and the
 * attributes declare limits for some; the rival's speed has a table of its own in Pace.
 */
using System.ComponentModel.DataAnnotations;

namespace Server.Features;

/// <summary>How battles are tuned; content/master/versus.json explains each value.</summary>
public sealed class VersusTables
{
    [Range(0, 200)]
    public required int Point { get; init; }

    public required BoardItem[] Items { get; init; }

    [Range(0, 14)]
    public required int SecondsUntilStranger { get; init; }

    public required int SecondsUntilFriend { get; init; }

    [MinLength(1)]
    public required string[] Strangers { get; init; }

    public required int MinStrangerScore { get; init; }

    public required RivalPaces Pace { get; init; }
}
