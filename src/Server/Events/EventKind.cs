namespace Server.Features;

/// <summary>The kinds of events; the numbers are the client's.</summary>
public enum EventKind
{
    None = 0,
    Grow = 1,
    Map = 2,
    Gauge = 3,
    Boss = 4,
}
