namespace Lumo;

/// <summary>The statistics of one play, which its report and the analytics read.</summary>
public sealed class PuzzleStatus
{
    /// <summary>The largest union, its core included.</summary>
    public int MaxUnionPieceCount { get; set; }

    /// <summary>The most bombs that touched each other when their group grew.</summary>
    public int MaxChain { get; set; }
    public int TotalChain { get; set; }
    public int ChainCount { get; set; }

    /// <summary>Bombs made by unions.</summary>
    public int BombCount { get; set; }
    public int BombExplodeCount { get; set; }
    public int BombExplodeCountAsLV1 { get; set; }
    public int BombExplodeCountAsLV2 { get; set; }
    public int BombExplodeCountAsLV3 { get; set; }

    public int MaxPom { get; set; }
    public int TotalPom { get; set; }

    /// <summary>Explosions that were scored; a whole chain is one.</summary>
    public int ExplodeCount { get; set; }

    /// <summary>Explosions by a fuse and by a tap. Only scripts count these two.</summary>
    public int ExplodeCountAsAuto { get; set; }
    public int ExplodeCountAsManual { get; set; }
    public int ExplodeCountInFever { get; set; }
    public int MaxExplodeBombCount { get; set; }

    public int TapCount { get; set; }

    /// <summary>Taps whose union found too few pieces.</summary>
    public int TapMissCount { get; set; }
    public int ExtraItemUsedCount { get; set; }

    /// <summary>Seconds.</summary>
    public float GamePlayTime { get; set; }
    public int RefreshCount { get; set; }

    /// <summary>Not a number while nothing has exploded.</summary>
    public float AveragePom => (float)TotalPom / ExplodeCount;

    /// <summary>Not a number while nothing has exploded.</summary>
    public float AverageExplodeBombCount => (float)BombExplodeCount / ExplodeCount;
}
