namespace Server;

/// <summary>The time in a world: the local time of its clock, moved forward by a developer's "hoursAhead".</summary>
public sealed class WorldClock(GameServerOptions options, ServerSettings settings)
{
    readonly TimeSpan _ahead = TimeSpan.FromHours(settings.Developer ? settings.HoursAhead : 0);

    /// <summary>
    /// In whole seconds, as records and replies hold times, so that a stored time equals the one it was made from.
    /// </summary>
    public DateTime Now
    {
        get
        {
            var now = options.Clock.GetLocalNow().DateTime + _ahead;
            return now.AddTicks(-(now.Ticks % TimeSpan.TicksPerSecond));
        }
    }
}
