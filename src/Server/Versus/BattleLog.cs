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

    public double RivalPace(VersusTables tables) =>
        Math.Clamp(Pace > 0 ? Pace : tables.Pace.First, tables.Pace.Least, tables.Pace.Most);

    /// <summary>A loss slows the rival more than a win hastens it, so in the long run the player wins more often.</summary>
    public void AdaptRival(VersusTables tables, bool hasWon) =>
        Pace = Math.Round(RivalPace(tables) * (hasWon ? tables.Pace.AfterWin : tables.Pace.AfterLoss), digits: 3);
}
