namespace Server.Features;

/// <summary>Friends whom the player has invited.</summary>
public sealed class Invites
{
    public int Count { get; set; }

    public int CountToday { get; set; }

    public DateOnly Day { get; set; }

    /// <summary>The numbers of those who can't be invited again.</summary>
    public HashSet<int> Invited { get; set; } = [];

    public int CountOn(DateOnly today) => today.IsNewSince(Day) ? 0 : CountToday;

    /// <summary>Counts an invitation. False, and nothing counted, if that person has had one.</summary>
    public bool TryAdd(int person, DateOnly today)
    {
        if (!Invited.Add(person))
            return false;
        (Count, CountToday, Day) = (Count + 1, CountOn(today) + 1, today);
        return true;
    }
}
