namespace Server.Features;

/// <summary>One friend's wish to battle another.</summary>
public sealed class Challenge(Contestant from, Contestant to, DateTime made, TimeSpan since)
{
    /// <summary>What the challenger does; the numbers are the client's.</summary>
    public enum Stage
    {
        Waiting = 0,
        Started = 1,
        Withdrawn = 90,
    }

    public Contestant From => from;

    public Contestant To => to;

    public TimeSpan Since { get; } = since;

    /// <summary>When the challenger last asked about it, by the lobby's clock.</summary>
    public TimeSpan LastSeen { get; set; } = since;

    public bool IsAccepted { get; set; }

    public Stage Status { get; set; }

    public Reply AsReply() =>
        new()
        {
            ["USER_ID"] = to.UserId,
            ["MID"] = to.Mid,
            ["STATUS"] = IsAccepted.AsFlag(),
            ["NOMINATOR_USRE_ID"] = from.UserId,
            ["NOMINATOR_MID"] = from.Mid,
            ["NOMINATOR_STATUS"] = (int)Status,
            ["MTIME"] = made.AsText(),
        };
}
