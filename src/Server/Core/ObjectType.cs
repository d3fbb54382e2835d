namespace Server.Features;

/// <summary>The kinds of things that a player can be given; the numbers are the client's.</summary>
public enum ObjectType
{
    Opal = 1,
    Coin = 2,
    Heart = 3,
    Character = 4,
    Furniture = 5,
    Item = 6,
    GachaPoint = 7,
    Beg = 8,
    Sweets = 9,
    Mystery = 10,
    BegReply = 11,
}
