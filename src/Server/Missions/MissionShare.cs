namespace Server.Features;

/// <summary>The lists of the mission screen, and after a play also what it has cleared.</summary>
sealed class MissionShare : IHomeShare, IPlayShare
{
    public void AddToHome(Call call) => call.Reply["MISSION"] = MissionReplies.All(call);

    public void AddToEnd(Call call, OpenPlay play, PlayReport report)
    {
        if (play.Mode is PlayMode.Normal or PlayMode.Tutorial)
            call.Counter<MissionCounter>().RecallUntold(play.IsInEvent);
        call.Reply.AddCleared(call);
        AddToHome(call);
    }
}
