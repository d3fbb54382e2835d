namespace Server.Features;

public sealed partial class PlayerRecord
{
    /// <summary>
    /// The standing in the event that the player has joined last. Before it stands the latest of the others, so that a
    /// clock that goes back across a Monday neither wipes a week's progress nor brings its prizes again.
    /// </summary>
    public List<EventStanding> Events { get; set; } = [];

    /// <summary>
    /// The number of the event that the player is taking part in. It is 0, and panels count, while the event is paused,
    /// and once it is finished or over.
    /// </summary>
    public int JoinedEvent { get; set; }

    /// <summary>The week of the event whose page the player has opened last.</summary>
    public int EventWeekShown { get; set; }

    /// <summary>None if the player hasn't joined that event.</summary>
    public EventStanding? StandingIn(WeeklyEvent weekly) => Events.Find(standing => standing.Week == weekly.Week);

    /// <summary>Takes part in an event, from this standing on.</summary>
    public void Join(WeeklyEvent weekly, EventStanding standing)
    {
        (standing.Id, standing.Week) = (weekly.Id, weekly.Week);
        Events =
        [
            .. Events.Where(other => other.Week != weekly.Week).OrderBy(other => other.Week).TakeLast(1),
            standing,
        ];
        (JoinedEvent, EventWeekShown) = (weekly.Id, weekly.Week);
    }
}
