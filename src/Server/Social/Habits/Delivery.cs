namespace Server.Features;

/// <summary>Something that a simulated friend owes a player from a certain time on.</summary>
/// <param name="Deliver">Changes the player's record. It runs once, before the first command after that time.</param>
public sealed record Delivery(DateTime When, Action Deliver);
