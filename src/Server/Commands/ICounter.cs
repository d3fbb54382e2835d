namespace Server.Commands;

/// <summary>
/// Counts what commands report with <see cref="Call.Report"/>. The server finds every class that implements this, and
/// makes a new one for each command that reports something, with the <see cref="Call"/> as the constructor's only
/// argument.
/// </summary>
public interface ICounter
{
    void Count(Condition what, long amount);

    /// <summary>Runs after the command, for a counter that adds its news to any command's reply.</summary>
    void Finish() { }
}
