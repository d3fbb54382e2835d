namespace Server.Features;

public sealed partial class PlayerRecord
{
    public List<EventStanding> Events { get; set; } = [];

    /// <summary>
    /// The number of the event that the player is taking part in; 0 for none, or while panels are played.
    /// </summary>
    public int JoinedEvent { get; set; }
}
