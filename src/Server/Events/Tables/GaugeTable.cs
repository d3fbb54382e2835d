using System.ComponentModel.DataAnnotations;

namespace Server.Features;

/// <summary>The event of the fireworks.</summary>
public sealed class GaugeTable
{
    public required EventPiece Lantern { get; init; }

    /// <summary>Stands above the board; {0} is what the gauge lacks when the play begins.</summary>
    public required string Goal { get; init; }

    [MinLength(1)]
    public required GaugeLevel[] Levels { get; init; }

    /// <summary>The level that the last full gauge leads to.</summary>
    public int LastLevel => Levels.Length + 1;
}
