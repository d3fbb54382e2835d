namespace Lumo;

/// <summary>One of the two rows that change places after a play.</summary>
public sealed class ResultRankingInfo : RankingRow;
