namespace Lumo;

/// <summary>What a play has produced, as the server is told at its end.</summary>
public sealed record PuzzleReport
{
    /// <summary>The kinds of pieces on the board. Only the first five are sent.</summary>
    public IReadOnlyList<Kind> Kinds { get; init; } = [];
    public long Score { get; init; }
    public long Coin { get; init; }
    public long UserEXP { get; init; }
    public PuzzleStartData.StartBoostBox ItemBoost { get; init; } = new();
    public int BombCount { get; init; }
    public int BombExplodeCount { get; init; }
    public int FeverCount { get; init; }
    public int ChainCount { get; init; }
    public int ComboCount { get; init; }
    public int UseSkillCount { get; init; }
    public int MaxOnceUnionCount { get; init; }
    public int MaxChainCount { get; init; }
    public int MaxComboCount { get; init; }

    /// <summary>How many of each event piece were popped; none in a play without them.</summary>
    public IReadOnlyList<(int ID, int Count)>? EventPieces { get; init; }

    /// <summary>None outside a play against the boss.</summary>
    public int? EventBossDamage { get; init; }

    /// <summary>The experience that a score gives the player.</summary>
    public static long UserEXPOf(long score) => (long)Math.Ceiling(Math.Sqrt(score) / 5 + 100);

    /// <summary>A character's experience, and how many of its pieces became bombs or were blown away.</summary>
    public readonly record struct Kind(int ID, int EXP = 0, int Unions = 0, int Sparks = 0);
}
