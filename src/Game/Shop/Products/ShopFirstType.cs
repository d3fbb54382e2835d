namespace Lumo;

/// <summary>The kinds of opal pack.</summary>
public enum ShopFirstType
{
    FIRST_COIN = 1,

    /// <summary>Its bonus is handed out day by day.</summary>
    LOGIN_BONUS = 2,
}
