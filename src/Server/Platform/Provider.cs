namespace Server.Features;

/// <summary>How a player has signed in; the numbers are the platform's.</summary>
public enum Provider
{
    Guest = 1,
    Account = 3,
}
