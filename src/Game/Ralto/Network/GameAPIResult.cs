namespace Tamrin.Ralto.Network;

/// <summary>How a command ended, and what the player is told about it.</summary>
public sealed class GameAPIResult
{
    public ResultCode Code { get; set; } = ResultCode.UNKNOWN;

    public string Title { get; set; } = "";

    /// <summary>The message of the error dialog.</summary>
    public string Body { get; set; } = "";

    /// <summary>The kind of the error dialog.</summary>
    public int Dialog { get; set; }
}
