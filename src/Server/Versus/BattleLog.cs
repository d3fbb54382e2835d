namespace Server.Features;

/// <summary>How the player did in plays against others.</summary>
public sealed class BattleLog
{
    public int Wins { get; set; }

    public int Losses { get; set; }

    public string LastOpponent { get; set; } = "";
}
