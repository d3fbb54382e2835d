namespace Lumo;

/// <summary>A pack of opals, and what the products of the other currency shops have too.</summary>
public class ShopFirstData
{
    public int ID { get; set; }
    public ShopFirstType Type { get; set; } = ShopFirstType.FIRST_COIN;

    /// <summary>All that the buyer gets, the bonus included.</summary>
    public int Amount { get; set; }

    /// <summary>The bonus.</summary>
    public int FreeAmount { get; set; }

    /// <summary>For opals in yen, as the platform tells it; for coins and hearts in opals.</summary>
    public int Price { get; set; }
    public int IsSpecial { get; set; }

    /// <summary>The daily pack can't be bought again until all of it has been handed out.</summary>
    public bool LoginBonusPurchased { get; set; }
    public string ItemCode { get; set; } = "";

    public int PaidAmount => Amount - FreeAmount;
}
