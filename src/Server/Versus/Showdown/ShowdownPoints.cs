namespace Server.Features;

/// <summary>Turns the score that a play's result shows into points of the player's team, while the showdown runs.</summary>
sealed class ShowdownPoints(Call call) : ICounter
{
    public void Count(Condition what, long amount)
    {
        if (
            what != Condition.ScoreTotal
            || call.Player.Showdown is not { ResultShown: false } side
            || side.Week != Showdowns.RunningWeek(call.Now)
        )
            return;
        side.Points += amount / call.Master.Showdowns.ScorePerPoint;
    }
}
