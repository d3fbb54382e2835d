namespace Server.Features;

/// <summary>Begins the player's weekly scores anew on Monday.</summary>
sealed class NewWeek : ICatchUp
{
    public void CatchUp(Call call) => call.Player.Scores.BeginWeekIfDue(call.Now);
}
