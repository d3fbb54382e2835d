namespace Server.Features;

/// <summary>A feature's part in "Puzzle/start" and "Puzzle/end". It comes when the reply is otherwise complete.</summary>
public interface IPlayShare : IShare
{
    /// <summary>Adds keys to the start record, or replaces some.</summary>
    void AddToStart(Call call, OpenPlay play) { }

    /// <summary>By now the play is paid, and the counters have heard of it.</summary>
    void AddToEnd(Call call, OpenPlay play, PlayReport report) { }
}
