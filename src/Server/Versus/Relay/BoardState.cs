using System.Text.Json.Serialization;

namespace Server.Features;

/// <summary>How one side of a battle stands. Attacks and jammers are totals, so a lost frame loses none of them.</summary>
/// <param name="GameTime">Counts up to the start, and is the play's clock from then on.</param>
public sealed record BoardState(
    float GameTime = 0,
    int TotalSendAttackPoint = 0,
    int TotalSendJammerPoint = 0,
    int MineShieldCount = 0,
    int MineActionCount = 0,
    int[]? MineMiniMap = null,
    [property: JsonPropertyOrder(1)] bool IsGiveUp = false
)
{
    public const int Cells = PlayReport.BoardCells;

    /// <summary>Far more attacks, or seconds of jammer, than the best hands send in a battle.</summary>
    const int MaxPoints = 10_000;

    /// <summary>What a frame carries that has nothing to tell of a board.</summary>
    public static BoardState None { get; } = new();

    /// <summary>A <see cref="MapCell"/> for each place of the board, or none at all.</summary>
    public int[] MineMiniMap { get; init; } = MineMiniMap ?? [];

    public bool IsPossible() =>
        float.IsFinite(GameTime)
        && TotalSendAttackPoint is >= 0 and <= MaxPoints
        && TotalSendJammerPoint is >= 0 and <= MaxPoints
        && MineShieldCount is >= -1 and <= Cells
        && MineMiniMap.Length is 0 or Cells
        && Array.TrueForAll(MineMiniMap, cell => cell is >= 0 and <= (int)MapCell.Shield);
}
