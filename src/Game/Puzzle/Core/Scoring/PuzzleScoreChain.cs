namespace Lumo;

/// <summary>One run of explosions, shared by the links of all pieces that it has reached.</summary>
public sealed class PuzzleScoreChain
{
    /// <summary>How many seconds its pieces wait for the next step before they leave the board.</summary>
    public float LinkTime { get; set; }

    /// <summary>The result has been scored.</summary>
    public bool IsFixed { get; set; }

    /// <summary>None of its pieces is still to go off.</summary>
    public bool IsAtRest => BallSparkDict.Values.All(static step => step.IsFixed);

    /// <summary>The chain's steps by their number.</summary>
    public Dictionary<int, PuzzleScoreBallSpark> BallSparkDict { get; } = [];

    /// <summary>The bombs that have exploded so far.</summary>
    public int BombSparkCount { get; set; }
}
