namespace Server.Features;

/// <summary>The reward of a day, with the words that go with it.</summary>
public sealed class DayReward
{
    public required Reward Reward { get; init; }

    public required string Message { get; init; }

    public Reply AsReply()
    {
        var reply = Reward.AsReply();
        reply["MESSAGE"] = Message;
        return reply;
    }
}
