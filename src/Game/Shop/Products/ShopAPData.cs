namespace Lumo;

/// <summary>A pack of hearts, paid with opals.</summary>
public sealed class ShopAPData : ShopFirstData;
