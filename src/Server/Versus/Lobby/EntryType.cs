namespace Server.Features;

/// <summary>How a player has come into the lobby; the numbers are the client's.</summary>
public enum EntryType
{
    Random = 1,
    Challenger = 2,
    Challenged = 3,
}
