namespace Lumo;

/// <summary>The kinds of box.</summary>
public enum GachaType
{
    GACHA_TYPE_SWEET = 1,
    GACHA_TYPE_NORMAL = 2,
    GACHA_TYPE_PICKUP = 3,
}
