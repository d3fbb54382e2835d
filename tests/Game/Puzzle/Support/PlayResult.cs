namespace Game.Tests;

/// <summary>What a play yielded, before any bonus of the server.</summary>
/// <param name="Seconds">From GO until the board closed.</param>
public sealed record PlayResult(
    long Score,
    long Coins,
    int LeaderExp,
    int Fevers,
    int Skills,
    int MaxChain,
    int MaxCombo,
    int MaxUnion,
    int Bombs,
    int Items,
    float Seconds
)
{
    public int PlayerExp => (int)Math.Ceiling(Math.Sqrt(Score) / 5 + 100);
}
