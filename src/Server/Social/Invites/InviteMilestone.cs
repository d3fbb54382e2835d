using System.ComponentModel.DataAnnotations;

namespace Server.Features;

/// <summary>The reward for having invited so many people.</summary>
public sealed class InviteMilestone
{
    [Range(1, 1000)]
    public required int Count { get; init; }

    public required Reward Reward { get; init; }

    public Reply AsReply()
    {
        var reply = Reward.AsReply();
        reply["INVITE_COUNT"] = Count;
        return reply;
    }
}
