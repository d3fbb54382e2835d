namespace Server.Features;

/// <summary>The player's part in an event. Which of the counters mean something depends on its kind.</summary>
public sealed record EventStanding
{
    public int Id { get; set; }

    /// <summary>The week of the run, by the <see cref="Calendar"/>.</summary>
    public int Week { get; set; }

    public bool IsCompleted { get; set; }

    /// <summary>How many missions are cleared.</summary>
    public int Mission { get; set; }

    /// <summary>The progress of the mission, or the points in the gauge.</summary>
    public long Point { get; set; }

    public int Star { get; set; }

    public int Level { get; set; }

    public int BossHp { get; set; }

    /// <summary>The amounts of the three keys that a try at the boss costs.</summary>
    public int[] Keys { get; set; } = new int[3];

    /// <summary>
    /// Power stones that the player can send to friends, and those that friends have sent since the last visit.
    /// </summary>
    public int ToSend { get; set; }

    public int FromFriends { get; set; }
}
