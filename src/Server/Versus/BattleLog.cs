namespace Server.Features;

/// <summary>How the player did in plays against others.</summary>
public sealed class BattleLog
{
    public int Wins { get; set; }

    /// <summary>Draws count here too.</summary>
    public int Losses { get; set; }

    public string LastOpponent { get; set; } = "";

    /// <summary>The taps a second with which the server's rival meets this player; 0 before their first battle.</summary>
    public double Pace { get; set; }

    /// <summary>The last day whose challenge by a simulated friend was met.</summary>
    public DateOnly ChallengeMet { get; set; }

    /// <param name="best">The player's best score, by which a first rival is chosen.</param>
    public double RivalPace(VersusTables tables, long best)
    {
        var first = tables.Pace.First.At(int.CreateSaturating(best)) / 100.0;
        return Math.Clamp(Pace > 0 ? Pace : first, tables.Pace.Min, tables.Pace.Max);
    }

    /// <summary>A loss slows the rival more than a win hastens it, so in the long run the player wins more often.</summary>
    /// <param name="lead">How clear the outcome was, from 0 to 1. The clearest counts twice.</param>
    public void AdaptRival(VersusTables tables, long best, bool hasWon, double lead)
    {
        var factor = Math.Pow(hasWon ? tables.Pace.AfterWin : tables.Pace.AfterLoss, 1 + lead);
        Pace = Math.Round(RivalPace(tables, best) * factor, digits: 3);
    }
}
