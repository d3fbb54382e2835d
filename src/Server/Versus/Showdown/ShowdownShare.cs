namespace Server.Features;

/// <summary>Tells after a play what it has given the player's team.</summary>
sealed class ShowdownShare : IPlayShare
{
    public void AddToEnd(Call call, OpenPlay play, PlayReport report)
    {
        if (call.Counter<ShowdownPoints>().Gained is not (> 0 and var points))
            return;
        var (side, themes) = (call.Player.Showdown!, call.Master.Showdowns);
        call.Reply["SHOWDOWN_GAIN"] = new Reply
        {
            ["TEAM_NAME"] = themes.ThemeOf(side.Week).NameOf(side.Team),
            ["POINT"] = points,
        };
    }
}
