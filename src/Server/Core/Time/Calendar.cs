namespace Server.Features;

/// <summary>
/// Counts the weeks by which events, pickup boxes, showdowns and campaigns follow each other. All of them are worked
/// out from the date, so the calendar never runs out.
/// </summary>
static class Calendar
{
    /// <summary>Each kind of event runs once in a round.</summary>
    const int WeeksPerRound = 4;

    /// <summary>This many rounds differ in their guests, prizes and stars, before the first comes again.</summary>
    public const int Turns = 3;

    static readonly DateOnly FirstMonday = new(2024, 1, 1);

    /// <summary>The number of the week, which begins on Monday. All time before the first one counts as week 0.</summary>
    public static int WeekOf(DateTime now) =>
        Math.Max(0, DateOnly.FromDateTime(now).DayNumber - FirstMonday.DayNumber) / 7;

    public static DateOnly MondayOf(DateTime now) =>
        DateOnly.FromDateTime(now).AddDays(-(((int)now.DayOfWeek + 6) % 7));

    public static int RoundOf(int week) => week / WeeksPerRound;

    /// <summary>From 0 to 3.</summary>
    public static int PlaceInRound(int week) => week % WeeksPerRound;

    /// <summary>From 0 to 2.</summary>
    public static int TurnOf(int week) => RoundOf(week) % Turns;

    /// <summary>The week's first moment, at which the week before it ends.</summary>
    public static DateTime StartOf(int week) => FirstMonday.AddDays(7 * week).ToDateTime(TimeOnly.MinValue);
}
