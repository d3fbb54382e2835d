namespace Server.Features;

/// <summary>The lists of the mission screen.</summary>
sealed class MissionShare : IHomeShare
{
    public void AddToHome(Call call) => call.Reply["MISSION"] = MissionReplies.All(call);
}
