using Server.Commands;
using Server.Wire;

namespace Server;

/// <summary>Something that a test lets go wrong between a game and its server.</summary>
public sealed class Trouble
{
    int _struck;

    /// <summary>The command that it strikes, like "Shop/buyAP"; empty: every one.</summary>
    public string Command { get; init; } = "";

    /// <summary>How often it strikes.</summary>
    public int Times { get; init; } = int.MaxValue;

    /// <summary>The answer instead of the command's own, which is not carried out.</summary>
    public CommandFailure? Refusal { get; init; }

    /// <summary>The command is carried out, and then the line breaks.</summary>
    public bool LosesReply { get; init; }

    /// <summary>Packages, not commands, are struck: each breaks off half-way.</summary>
    public bool CutsDownloads { get; init; }

    /// <summary>This trouble if it strikes the command, else none.</summary>
    internal Trouble? On(Request request) =>
        !CutsDownloads && (Command == "" || Command == request.Command) && Strikes() ? this : null;

    internal bool StrikesDownload() => CutsDownloads && Strikes();

    bool Strikes() => Interlocked.Increment(ref _struck) <= Times;
}
