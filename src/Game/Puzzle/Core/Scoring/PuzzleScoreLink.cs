using System.Numerics;

namespace Lumo;

/// <summary>Scores one piece: the union that it is the core of, and its share in a chain of explosions.</summary>
public sealed partial class PuzzleScoreLink
{
    /// <summary>Each piece of a union beyond so many is worth more than the one before.</summary>
    const int PlainUnionSize = 3;

    /// <summary>The piece belongs to a chain.</summary>
    public bool IsLinked { get; private set; }

    public bool IsSparked { get; private set; }

    /// <summary>The item that the chain leaves in this piece's cell.</summary>
    public PieceProfile? ExtraItemProfile { get; private set; }

    public bool IsBombAtSpark { get; private set; }

    public PuzzleScoreLink? Parent { get; private set; }

    /// <summary>The piece's step in its chain. A bomb comes a step after what reached it, a plain piece in the same.</summary>
    public int LinkCount { get; private set; }

    /// <summary>What this core's last union was worth.</summary>
    public double BaseScore { get; private set; }

    public Vector3 LinkPos { get; private set; }

    public PuzzleScoreChain Chain { get; private set; } = new();

    /// <summary>Nothing of this piece's step is still to go off.</summary>
    public bool IsFixed => Step?.IsFixed ?? true;

    /// <summary>The bombs of this piece's step that have exploded.</summary>
    public int HitCount => Step?.HitCount ?? 0;

    static PuzzleManager Play => PuzzleManager.Inst!;

    /// <summary>None outside a chain, and for a skill that has reached only bombs.</summary>
    PuzzleScoreBallSpark? Step => Chain.BallSparkDict.GetValueOrDefault(LinkCount);

    /// <summary>Scores a union on this core. A second one scores only what it is worth more than the last.</summary>
    public void Union(int unionPieceCount, int pieceScore, Vector3 pos)
    {
        var (score, combo) = (Play.Score, Play.Combo);
        combo.Add();
        var extra = Math.Max(0, unionPieceCount - PlainUnionSize);
        var sizeBonus = (unionPieceCount + extra * extra * 0.5) * 100 * score.UnionScoreRatio;
        var lastBase = BaseScore;
        BaseScore = unionPieceCount * pieceScore + sizeBonus;
        var comboBonus = BaseScore * Math.Max(0, combo.Value - 1) / 100 * score.ComboScoreRatio;
        var increase = BaseScore - lastBase;
        Chain.LinkTime = Play.Settings.ExplodeLinkTime;
        if (increase <= 0)
            return;

        var ball = new PuzzleScoreBall(
            increase + comboBonus,
            Play.Fever.IsFever,
            score.SkillBoostRatio,
            pos,
            isDummy: false
        );
        ball.ScoreLog?.Append(
            $"""
            <UNION>
             > Union : {sizeBonus:N2} = ({unionPieceCount} + {extra} * {extra} / 2) * 100 * {score.UnionScoreRatio}
             > Base : {BaseScore:N2} = {pieceScore:N2} * {unionPieceCount} + {sizeBonus:N2}
             > Combo : {comboBonus:N2} = {BaseScore:N2} * ({combo.Value} - 1) / 100 * {score.ComboScoreRatio}
             > Total : {ball.CoreScore:N2} = {increase:N2} + {comboBonus:N2}
             > As {(lastBase > 0 ? "Recharge" : "New")}

            """
        );
        ball.TryFix();
    }

    /// <summary>Joins another link's chain, or begins one with this link itself. False if it is in a chain already.</summary>
    public bool SetLink(PuzzleScoreLink link, Vector3 pos, bool isBomb)
    {
        if (IsLinked)
            return false;
        (IsLinked, LinkPos) = (true, pos);
        if (link != this)
        {
            (Parent, Chain) = (link, link.Chain);
            LinkCount = isBomb ? OpenStepAfter(link.LinkCount) : link.LinkCount;
        }
        if (Step is not { } step)
        {
            step = new PuzzleScoreBallSpark(LinkCount, Play.Fever.IsFever, Play.Score.SkillBoostRatio, pos);
            Chain.BallSparkDict[LinkCount] = step;
        }
        step.AddScoreLink(this);
        return true;
    }

    /// <summary>Leaves the chain without having gone off. The step may be complete then, but the chain gets no result by it.</summary>
    public void CancelLink()
    {
        if (!IsLinked || IsSparked)
            return;
        Step!.RemoveScoreLink(this);
        Step.TryFix();
        (IsLinked, Parent, LinkCount, Chain) = (false, null, 0, new PuzzleScoreChain());
    }

    /// <summary>The piece goes off. True if that completes its step, whether or not the chain goes on.</summary>
    public bool Spark(int lastUnionCount, double pieceScore, Vector3 pos, bool isBomb, int bombLV)
    {
        if (IsSparked)
            return false;
        (IsSparked, IsBombAtSpark) = (true, isBomb);
        SetLink(this, pos, isBomb);

        var step = Step!;
        step.AddPieceCountAtSpark(lastUnionCount);
        if (isBomb)
        {
            step.AddPos(pos);
            step.SetParamByBombSpark(bombLV);
            Play.Coin.Spark(pos, ++Chain.BombSparkCount);
            Play.Combo.SetExplodeBonusTime(Play.Settings.ExplodeLinkTime);
        }
        else
        {
            step.AddCoreScore(pieceScore);
            step.ScoreLog?.Append($" > Piece : +{pieceScore:N2}\n");
        }
        if (!step.TryFix())
            return false;
        TryLinkResult();
        return true;
    }

    /// <summary>Skips fixed steps: they no longer wait, so the chain could settle before a bomb in one has gone off.</summary>
    int OpenStepAfter(int step)
    {
        do
        {
            step++;
        } while (Chain.BallSparkDict.GetValueOrDefault(step) is { IsFixed: true });
        return step;
    }
}
