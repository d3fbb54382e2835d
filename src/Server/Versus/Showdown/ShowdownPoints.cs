namespace Server.Features;

/// <summary>Adds the score of a play that began during the showdown to the player's team.</summary>
sealed class ShowdownPoints : IPlayShare
{
    public void AddToEnd(Call call, OpenPlay play, PlayReport report)
    {
        if (
            play.Mode is PlayMode.Normal or PlayMode.Boss
            && call.Player.Showdown is { ResultShown: false } side
            && side.Week == Showdowns.RunningWeek(play.Since)
        )
            side.Points += report.Score / call.Master.Showdowns.ScorePerPoint;
    }
}
