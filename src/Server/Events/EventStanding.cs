namespace Server.Features;

/// <summary>The player's part in an event. Which of the counters mean something depends on its kind.</summary>
public sealed class EventStanding
{
    public int Id { get; set; }

    public bool IsStopped { get; set; }

    public bool IsCompleted { get; set; }

    public int Mission { get; set; }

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
