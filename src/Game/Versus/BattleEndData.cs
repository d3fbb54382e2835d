namespace Lumo;

/// <summary>How a battle has ended.</summary>
public sealed class BattleEndData
{
    public Player Opponent { get; set; } = new();

    public sealed class Player
    {
        public string MID { get; set; } = "";
    }
}
