namespace Server.Features;

/// <summary>The team that the player has joined in a showdown.</summary>
public sealed class ShowdownSide
{
    public int Id { get; set; }

    /// <summary>The calendar's week, which tells this showdown from others of the same id.</summary>
    public int Week { get; set; }

    /// <summary>1 or 2.</summary>
    public int Team { get; set; }

    public long Points { get; set; }

    public bool ResultShown { get; set; }
}
