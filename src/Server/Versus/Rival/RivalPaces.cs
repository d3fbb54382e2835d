using System.ComponentModel.DataAnnotations;

namespace Server.Features;

/// <summary>The taps a second of the server's rival, and the factors by which they follow a player's wins and losses.</summary>
public sealed class RivalPaces
{
    public required double First { get; init; }

    [Range(0.1, 10)]
    public required double Least { get; init; }

    [Range(0.1, 10)]
    public required double Most { get; init; }

    public required double AfterWin { get; init; }

    public required double AfterLoss { get; init; }
}
