namespace Lumo;

/// <summary>The game server's commands that have to do with the platform.</summary>
public sealed class PlexonApiControllerAccessor() : ControllerAccessor("PlexonApi")
{
    /// <summary>Shows the game server the platform's proof of who plays.</summary>
    /// <param name="callback">Runs only if the server accepts it.</param>
    public int Authorization(Action<DBResult>? callback) =>
        Net.LoadStartWithNoCheck(
            Controller,
            "authorization",
            new() { ["PROVIDER_ID"] = DorvAuthApi.ProviderID },
            reply =>
            {
                if (reply.GetValue("RESULT_CODE", 0) == 0)
                    callback?.Invoke(reply);
            }
        );

    /// <summary>Asks for the number of a new order.</summary>
    /// <param name="callback">Gets the number, or none.</param>
    public int IssueUniqueIDAfterAuthorization(Action<string?> callback) =>
        Net.LoadStart(
            Controller,
            "issueUniqueIDAfterAuthorization",
            new() { ["PROVIDER_ID"] = DorvAuthApi.ProviderID },
            reply => callback(reply.GetNestResult("RESULT")?.GetValue<string?>("UNIQUE_ID", null))
        );

    /// <summary>Tells the player's friends of a new high score.</summary>
    public int SendTimelineShowOff(long highScore, Action? callback = null) =>
        Net.LoadStart(Controller, "sendTimelineShowOff", new() { ["SCORE"] = highScore }, _ => callback?.Invoke());

    /// <summary>Tells the player's friends of a new level.</summary>
    public int SendTimelineLevelUp(int LV, Action? callback = null) =>
        Net.LoadStart(Controller, "sendTimelineLevelUp", new() { ["LV"] = LV }, reply =>
        {
            if (reply.GetValue("RESULT_CODE", 0) == 0)
                SocialKpiData.Send(SocialKpiData.L_RSN_CODE.SHOW_OFF, "");
            callback?.Invoke();
        });
}

public static partial class Accessors
{
    extension(NetManager net)
    {
        public PlexonApiControllerAccessor PlexonApi => net.GetAccessor<PlexonApiControllerAccessor>();
    }
}
