namespace Server;

/// <summary>A failure that a test injects between a game and its server.</summary>
public sealed class Trouble
{
    int _applied;

    /// <summary>The command that fails, like "Shop/buyAP"; empty: every one.</summary>
    public string Command { get; init; } = "";

    /// <summary>How often it fails.</summary>
    public int Times { get; init; } = int.MaxValue;

    /// <summary>The answer instead of the command's own, which is not carried out.</summary>
    public CommandFailure? Refusal { get; init; }

    /// <summary>The command is carried out, and then the connection is closed without a reply.</summary>
    public bool LosesReply { get; init; }

    /// <summary>Downloads of packages fail instead of commands: each breaks off half-way.</summary>
    public bool CutsDownloads { get; init; }

    /// <summary>This trouble if it applies to the command, else none.</summary>
    internal Trouble? On(Request request) =>
        !CutsDownloads && (Command == "" || Command == request.Command) && HasTimesLeft() ? this : null;

    internal bool AppliesToDownload() => CutsDownloads && HasTimesLeft();

    bool HasTimesLeft() => Interlocked.Increment(ref _applied) <= Times;
}
