namespace Lumo;

/// <summary>Coins that are earned and still on their way to the counter.</summary>
public sealed class PuzzleCoinBall(long coin)
{
    public long Coin { get; } = coin;

    public float TimeLeft { get; set; } = 0.5f;
}
