using System.ComponentModel.DataAnnotations;

namespace Server.Features;

/// <summary>A card of missions with a reward of its own for all of them.</summary>
public sealed class PanelSheet
{
    [MinLength(1)]
    public required Mission[] Panels { get; init; }

    public required Reward Reward { get; init; }
}
