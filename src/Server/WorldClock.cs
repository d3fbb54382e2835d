namespace Server;

/// <summary>The time in a world: the local time of its clock, moved forward by a developer's "hoursAhead".</summary>
public sealed class WorldClock(GameServerOptions options, ServerSettings settings)
{
    readonly TimeSpan _ahead = TimeSpan.FromHours(settings.Developer ? settings.HoursAhead : 0);

    public DateTime Now => options.Clock.GetLocalNow().DateTime + _ahead;
}
