using System.ComponentModel.DataAnnotations;

namespace Server.Features;

/// <summary>A character, an item or a piece of furniture that gacha points buy.</summary>
public sealed class ExchangeOffer
{
    [Range(1, 99_999)]
    public required int Id { get; init; }

    [Range(1, 100_000)]
    public required int Points { get; init; }

    public required Reward Thing { get; init; }
}
