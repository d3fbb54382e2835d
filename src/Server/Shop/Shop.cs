namespace Server.Features;

/// <summary>What the three currency shops sell: opals for money, coins and hearts for opals.</summary>
public sealed class Shop
{
    public required Offer[] Opals { get; init; }

    public required Offer[] Coins { get; init; }

    public required Offer[] Hearts { get; init; }
}
