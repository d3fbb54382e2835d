using System.Numerics;

namespace Lumo;

/// <summary>One step of a chain. It scores its plain pieces, without a number, when all its members have gone off.</summary>
public sealed class PuzzleScoreBallSpark : PuzzleScoreBall
{
    readonly List<PuzzleScoreLink> _links = [];
    readonly List<Vector3> _hitPositions = [];

    public PuzzleScoreBallSpark(int linkCount, bool asFever, float skillBoostRatio, Vector3 pos)
        : base(0, asFever, skillBoostRatio, pos, isDummy: true)
    {
        LinkCount = linkCount;
        ScoreLog?.Append(" --EXPLODE--\n");
    }

    public IReadOnlyList<PuzzleScoreLink> ScoreLinkList => _links;

    /// <summary>Where this step's bombs have exploded.</summary>
    public IReadOnlyList<Vector3> HitPosList => _hitPositions;

    /// <summary>The step's number in its chain.</summary>
    public int LinkCount { get; }

    /// <summary>The bombs that have exploded.</summary>
    public int HitCount { get; private set; }

    /// <summary>The pieces that the exploded members were made of.</summary>
    public int UnionCount { get; private set; }

    /// <summary>The members that have gone off.</summary>
    public int SparkCount { get; private set; }

    public int PomCount { get; private set; }

    public int MaxBombLV { get; private set; }

    /// <summary>The middle of some places; none of none.</summary>
    public static Vector3? MiddleOf(IReadOnlyList<Vector3> places) =>
        places.Count == 0 ? null : places.Aggregate(Vector3.Add) / places.Count;

    public void AddScoreLink(PuzzleScoreLink link) => _links.Add(link);

    public void RemoveScoreLink(PuzzleScoreLink link) => _links.Remove(link);

    public void AddPos(Vector3 pos) => _hitPositions.Add(pos);

    public void AddPieceCountAtSpark(int unionCount)
    {
        UnionCount += unionCount;
        SparkCount++;
    }

    public void SetParamByBombSpark(int bombLV)
    {
        var poms = bombLV switch
        {
            3 => PuzzleManager.Inst!.Score.BombLV3PomCount,
            2 => PuzzleManager.Inst!.Score.BombLV2PomCount,
            _ => 1,
        };
        MaxBombLV = Math.Max(MaxBombLV, bombLV);
        HitCount++;
        PomCount += poms;
        ScoreLog?.Append($" > Bomb (Lv{bombLV}) : + {poms} Pom (Total: {PomCount})\n");
    }

    public override bool TryFix()
    {
        if (IsFixed || _links.Exists(static link => !link.IsSparked))
            return false;
        ScorePos = MiddleOf(_hitPositions) ?? ScorePos;
        return base.TryFix();
    }
}
