using System.ComponentModel.DataAnnotations;

namespace Server.Features;

/// <summary>One map of the walk.</summary>
public sealed class EventMap
{
    [MinLength(1)]
    public required MapPoint[] Points { get; init; }

    public required EventPrize Prize { get; init; }
}
