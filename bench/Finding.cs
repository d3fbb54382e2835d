namespace Bench;

/// <summary>What a row has measured, and whether that reaches its aim.</summary>
sealed record Finding(string Figures, bool IsReached);
