using System.ComponentModel.DataAnnotations;

namespace Server.Features;

/// <summary>The taps a second of the server's rival, and the factors by which they follow a player's wins and losses.</summary>
public sealed class RivalPaces
{
    /// <summary>Hundredths of a tap, by the player's best score.</summary>
    public required ValuesByCount First { get; init; }

    [Range(0.1, 10)]
    public required double Min { get; init; }

    [Range(0.1, 10)]
    public required double Max { get; init; }

    public required double AfterWin { get; init; }

    public required double AfterLoss { get; init; }

    /// <summary>The factor while the player's board is nearly lost.</summary>
    [Range(0.1, 10)]
    public required double PlayerInPinch { get; init; }

    /// <summary>The factor while only the rival's own is.</summary>
    [Range(0.1, 10)]
    public required double RivalInPinch { get; init; }
}
