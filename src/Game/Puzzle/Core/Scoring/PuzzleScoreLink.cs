using System.Numerics;

namespace Lumo;

/// <summary>Scores one piece: the union that it is the core of, and its share in a chain of explosions.</summary>
public sealed class PuzzleScoreLink
{
    public bool IsLinked { get; private set; }
    public bool IsSparked { get; private set; }
    public int LinkCount { get; private set; }
    public PuzzleScoreChain Chain { get; private set; } = new();
    public bool IsFixed => true;
    public int HitCount => 0;

    public void Union(int unionPieceCount, int pieceScore, Vector3 pos) { }

    public bool SetLink(PuzzleScoreLink link, Vector3 pos, bool isBomb) => false;

    public void CancelLink() { }

    public bool Spark(int lastUnionCount, double pieceScore, Vector3 pos, bool isBomb, int bombLV) => false;

    public PieceProfile? ExtraItemProfile { get; private set; }
}
