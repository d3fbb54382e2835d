namespace Server.Features;

/// <summary>For what happens once a day.</summary>
static class Days
{
    /// <summary>
    /// A clock that goes back over midnight, as on a journey, doesn't bring yesterday again. One that goes back further
    /// had been wrong, and the player need not wait for it.
    /// </summary>
    public static bool IsNewSince(this DateOnly today, DateOnly last) => last != today && last != today.AddDays(1);
}
