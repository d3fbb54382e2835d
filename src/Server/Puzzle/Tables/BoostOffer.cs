using System.ComponentModel.DataAnnotations;

namespace Server.Features;

/// <summary>A help for one play, which costs its ticket or else coins.</summary>
public sealed class BoostOffer
{
    /// <summary>The client has six boosts, and knows them by these items.</summary>
    public const int Count = 6;
    public const int FirstItem = 201;

    public required int Item { get; init; }

    [Range(1, 100_000)]
    public required int Price { get; init; }

    /// <summary>What the server adds after the play, in thousandths.</summary>
    [Range(0, 10_000)]
    public int ScoreBonus { get; init; }

    [Range(0, 10_000)]
    public int CoinBonus { get; init; }
}
