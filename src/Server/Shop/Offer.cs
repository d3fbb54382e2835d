using System.ComponentModel.DataAnnotations;

namespace Server.Features;

/// <summary>One line of a currency shop.</summary>
public sealed class Offer
{
    [Range(1, 9999)]
    public required int Id { get; init; }

    /// <summary>The name under which the client, and for money the platform's billing, asks for it.</summary>
    [StringLength(64, MinimumLength = 1)]
    public required string Code { get; init; }

    /// <summary>All that the buyer gets, the bonus included.</summary>
    [Range(1, 10_000_000)]
    public required int Amount { get; init; }

    [Range(0, 10_000_000)]
    public int Bonus { get; init; }

    /// <summary>In yen for opals, in opals for everything else.</summary>
    [Range(1, 1_000_000)]
    public required int Price { get; init; }

    public bool Special { get; init; }

    /// <summary>The bonus is handed out day by day, from the day after the purchase.</summary>
    public bool Daily { get; init; }
}
