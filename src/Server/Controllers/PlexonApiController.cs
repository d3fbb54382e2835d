using Server.Play;

namespace Server.Controllers;

/// <summary>What the platform and its billing service have to do with the game.</summary>
public static class PlexonApiController
{
    /// <summary>The gate has checked the sign-in, and every command after this one brings it again.</summary>
    [Through(Gate.Title)]
    public static void Authorization(Call call) { }

    public static void SendTimelineShowOff(Call call) => call.Post.Long("SCORE", 0, long.MaxValue);

    public static void SendTimelineLevelUp(Call call) => call.Post.Int("LV", 1, int.MaxValue);
}
