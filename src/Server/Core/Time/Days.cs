namespace Server.Features;

/// <summary>For what happens once a day.</summary>
static class Days
{
    /// <summary>
    /// Whether a daily thing that was last had on a day is due again. It is not if the clock has gone back by one day,
    /// as after a change of time zone. If it has gone back further, the stored day is taken to be wrong.
    /// </summary>
    public static bool IsNewSince(this DateOnly today, DateOnly last) => last != today && last != today.AddDays(1);
}
