namespace Server.Features;

public sealed partial class PlayerRecord
{
    public BattleLog Battles { get; set; } = new();

    public ShowdownSide? Showdown { get; set; }
}
