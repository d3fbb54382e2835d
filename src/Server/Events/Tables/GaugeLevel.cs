using System.ComponentModel.DataAnnotations;

namespace Server.Features;

/// <summary>One gauge, and the prize for filling it.</summary>
public sealed class GaugeLevel
{
    [Range(1, 9999)]
    public required int Lanterns { get; init; }

    public required EventPrize Prize { get; init; }
}
