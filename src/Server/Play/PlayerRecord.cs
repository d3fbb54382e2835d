namespace Server.Play;

/// <summary>Everything that the server keeps of one player, stored as one document.</summary>
public sealed class PlayerRecord
{
    public int UserId { get; set; }
}
