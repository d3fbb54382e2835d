namespace Server.Features;

/// <summary>What makes a character fonder of the player; the numbers are the client's.</summary>
public enum Care
{
    Stroke = 1,
    Candy = 2,
    Cake = 3,
}
