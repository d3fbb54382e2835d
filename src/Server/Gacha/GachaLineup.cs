using System.ComponentModel.DataAnnotations;

namespace Server.Features;

/// <summary>What a full box holds, and what a draw from it costs.</summary>
public sealed class GachaLineup
{
    public required GachaKind Kind { get; init; }

    public required string Name { get; init; }

    public required string Roma { get; init; }

    /// <summary>The served picture that lists the contents.</summary>
    public required string Picture { get; init; }

    /// <summary>Coins for one draw.</summary>
    [Range(1, 1_000_000)]
    public required int Cost { get; init; }

    /// <summary>The item that pays for one draw instead, or 0 for none.</summary>
    public int Ticket { get; init; }

    /// <summary>The gacha points that one draw earns.</summary>
    [Range(0, 1_000)]
    public required int Points { get; init; }

    /// <summary>How many copies it holds, by character. The draw's animation needs enough kinds to fill its ring.</summary>
    [MinLength(8)]
    public required Dictionary<int, int> Copies { get; init; }

    /// <summary>Those who introduce themselves on the gacha's screen.</summary>
    [MinLength(1)]
    public required int[] Featured { get; init; }
}
