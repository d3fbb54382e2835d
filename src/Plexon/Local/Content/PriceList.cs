namespace Plexon.Local;

/// <summary>The part of the shop's table that is sold for money.</summary>
sealed class PriceList
{
    public List<Offer> Opals { get; init; } = [];
}
