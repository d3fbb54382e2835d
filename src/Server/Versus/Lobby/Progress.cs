namespace Server.Features;

/// <summary>How far the search for a rival has come; the numbers are the client's.</summary>
public enum Progress
{
    Searching = 1,
    Matched = 2,
    Cancelled = 90,
    TimedOut = 91,
}
