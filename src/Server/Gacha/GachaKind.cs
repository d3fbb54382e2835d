namespace Server.Features;

/// <summary>The kinds of box; the numbers are the client's.</summary>
public enum GachaKind
{
    Sweet = 1,
    Normal = 2,
    Pickup = 3,
}
