namespace Plexon.Local;

/// <summary>Opals that are sold for yen.</summary>
sealed record Offer(string Code, int Amount, int Price)
{
    public string Name => $"オパール{Amount}個";

    public BillingProductInfo AsProduct() =>
        new()
        {
            ProductId = Code,
            Currency = "JPY",
            Price = $"{Price}",
            DisplayPrice = $"¥{Price:N0}",
            StoreLocation = "JP",
        };
}
