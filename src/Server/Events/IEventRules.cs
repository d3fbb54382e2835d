namespace Server.Features;

/// <summary>
/// One kind of event. The calendar, joining and pausing, and the keys that all kinds have are not its concern. In the
/// weeks of a kind without rules no event runs.
/// </summary>
public interface IEventRules : IShare
{
    EventKind Kind { get; }

    /// <summary>How many pages explain it.</summary>
    int InfoPages { get; }

    /// <summary>Sets the counters of a new standing.</summary>
    void Begin(EventRun run) { }

    /// <summary>Adds its keys to the page's reply. A player who hasn't joined has a new standing that is not kept.</summary>
    /// <param name="about">The reply's "DATA_EVENT".</param>
    /// <param name="user">The reply's "USER_EVENT".</param>
    void AddToPage(EventRun run, Reply about, Reply user);

    /// <param name="block">The start record's "EVENT".</param>
    void AddToStart(EventRun run, OpenPlay play, Reply block);

    /// <summary>Books a play. Its prizes go through <see cref="EventRun.Pay"/>; the last calls <see cref="EventRun.Finish"/>.</summary>
    /// <param name="result">The end record's "EVENT_MISSION_RESULT".</param>
    void AddToEnd(EventRun run, OpenPlay play, PlayReport report, Reply result);
}
