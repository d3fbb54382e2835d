namespace Server.Features;

/// <summary>Friends whom the player has invited.</summary>
public sealed class Invites
{
    public int Count { get; set; }

    public int CountToday { get; set; }

    public DateOnly Day { get; set; }

    /// <summary>The numbers of those who can't be invited again.</summary>
    public HashSet<int> Invited { get; set; } = [];
}
