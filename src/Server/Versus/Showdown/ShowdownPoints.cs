namespace Server.Features;

/// <summary>Turns the score that a play's result shows into points of the player's team, while the showdown runs.</summary>
sealed class ShowdownPoints(Call call) : ICounter
{
    /// <summary>What this command has brought.</summary>
    public long Gained { get; private set; }

    public void Count(Condition what, long amount)
    {
        if (
            what != Condition.ScoreTotal
            || call.Player.Showdown is not { ResultShown: false } side
            || side.Week != Showdowns.RunningWeek(call.Now)
        )
            return;
        Gained = amount / call.Master.Showdowns.ScorePerPoint;
        side.Points += Gained;
    }
}
