namespace Lumo;

/// <summary>A pack of coins, paid with opals.</summary>
public sealed class ShopSecondData : ShopFirstData;
