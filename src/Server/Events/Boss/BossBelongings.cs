namespace Server.Features;

/// <summary>The keys and power stones of a standing in the boss event.</summary>
static class BossBelongings
{
    /// <summary>Of each kind of key, and of stones.</summary>
    const int Max = 99;

    /// <summary>None unless the player has joined the boss event of that time and not finished it; a pause is no matter.</summary>
    public static EventStanding? BossStandingAt(this PlayerRecord player, DateTime time) =>
        WeeklyEvent.At(time) is { Kind: EventKind.Boss } weekly
        && player.StandingIn(weekly) is { IsCompleted: false } standing
            ? standing
            : null;

    public static void AddKeys(this EventStanding standing, int kind, int amount) =>
        standing.Keys[kind] = Math.Min(Max, standing.Keys[kind] + amount);

    public static bool TrySpendKeys(this EventStanding standing, int ofEachKind)
    {
        if (standing.Keys.Min() < ofEachKind)
            return false;
        standing.Keys = [.. standing.Keys.Select(held => held - ofEachKind)];
        return true;
    }

    public static void FindStone(this EventStanding standing) => standing.ToSend = Math.Min(Max, standing.ToSend + 1);

    /// <summary>A friend's stone becomes one key of each kind.</summary>
    public static void ReceiveStone(this EventStanding standing)
    {
        standing.FromFriends = Math.Min(Max, standing.FromFriends + 1);
        for (var kind = 0; kind < standing.Keys.Length; kind++)
            standing.AddKeys(kind, 1);
    }
}
