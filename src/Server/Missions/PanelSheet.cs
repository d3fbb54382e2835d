using System.ComponentModel.DataAnnotations;

namespace Server.Features;

/// <summary>Three by three missions, with a reward of its own for all of them.</summary>
public sealed class PanelSheet
{
    [MinLength(9), MaxLength(9)]
    public required Mission[] Panels { get; init; }

    public required Reward Reward { get; init; }
}
