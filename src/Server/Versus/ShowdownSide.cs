namespace Server.Features;

/// <summary>The team that the player has joined in a showdown.</summary>
public sealed class ShowdownSide
{
    public int Id { get; set; }

    public int Team { get; set; }

    public long Points { get; set; }

    public bool ResultShown { get; set; }
}
