namespace Server.Features;

/// <summary>What a week's scores are worth, in coins.</summary>
public sealed class Ranking
{
    /// <summary>For the first places, best first.</summary>
    public required int[] Places { get; init; }

    /// <summary>For a score, lowest first; only the highest that was reached counts.</summary>
    public required ScoreReward[] Scores { get; init; }
}
