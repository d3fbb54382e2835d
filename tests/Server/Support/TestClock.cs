namespace Server.Tests;

/// <summary>A clock that shows what the test says, whatever the machine's time zone. It may go backwards.</summary>
public sealed class TestClock(Func<DateTime> now) : TimeProvider
{
    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

    public override DateTimeOffset GetUtcNow() => new(now().Ticks, TimeSpan.Zero);
}
