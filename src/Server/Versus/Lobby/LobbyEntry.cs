namespace Server.Features;

/// <summary>A player who looks for a battle or has one.</summary>
/// <param name="wanted">The user id of the friend to play against; 0 for anybody.</param>
public sealed class LobbyEntry(Contestant who, EntryType type, int wanted, TimeSpan since)
{
    public Contestant Who => who;

    public EntryType Type => type;

    public int Wanted => wanted;

    public TimeSpan Since { get; } = since;

    /// <summary>When the player last sent a command about it.</summary>
    public TimeSpan LastSeen { get; set; } = since;

    /// <summary>None until a rival is found.</summary>
    public Seat? Seat { get; set; }

    /// <summary>The player is on the way to the board, and no longer asks for the progress.</summary>
    public bool IsPrepared { get; set; }

    public bool Wants(LobbyEntry other) =>
        other != this && (Type == EntryType.Random ? other.Type == EntryType.Random : Wanted == other.Who.UserId);
}
