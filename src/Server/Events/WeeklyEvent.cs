namespace Server.Features;

/// <summary>The event of a week. The four kinds take turns, and each run starts afresh.</summary>
public readonly record struct WeeklyEvent(int Week)
{
    public EventKind Kind => EventKind.Grow + Calendar.PlaceInRound(Week);

    /// <summary>The client names the package of an event's pictures after this, so it is the same for every run.</summary>
    public int Id => (int)Kind;

    /// <summary>Picks the guest, the set of the prizes and the order of the missions.</summary>
    public int Turn => Calendar.TurnOf(Week);

    public DateTime Start => Calendar.StartOf(Week);

    public DateTime End => Calendar.StartOf(Week + 1);

    public static WeeklyEvent At(DateTime now) => new(Calendar.WeekOf(now));
}
