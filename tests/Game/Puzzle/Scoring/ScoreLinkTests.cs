using System.Numerics;
using Xunit;
using static Game.Tests.TestPlay;

namespace Game.Tests;

public sealed class ScoreLinkTests : IDisposable
{
    readonly TestPlay _play = Start();

    public ScoreLinkTests()
    {
        Lay();
        var score = Board.Score;
        (score.UnionScoreRatio, score.ComboScoreRatio, score.SparkScoreRatio, score.PomScoreRatio) = (1, 1, 0.5f, 2);
        (score.BombLV2PomCount, score.BombLV3PomCount, Board.Settings.PomScorePow) = (3, 5, 2);
    }

    /// <summary>What a chain's bonus is for each square of its poms.</summary>
    static double PomWorth => 2 * Board.DataAdapter.Piece.TotalPieceScore / 25.0;

    public void Dispose() => _play.Dispose();

    [Fact]
    public void A_union_scores_its_size_and_the_combo_and_a_second_one_only_its_growth()
    {
        var core = new PuzzleScoreLink();
        Assert.Equal(600, Gain(() => new PuzzleScoreLink().Union(3, 100, Vector3.Zero)));
        Assert.Equal(858, Gain(() => core.Union(4, 100, Vector3.Zero)));
        Assert.Equal(350 + 24, Gain(() => core.Union(5, 100, Vector3.Zero)));
        Assert.Equal(0, Gain(() => core.Union(3, 100, Vector3.Zero)));
        Assert.Equal(600, core.BaseScore);
    }

    [Fact]
    public void A_chain_scores_its_pieces_twice_and_its_poms_once_all_have_gone_off()
    {
        var first = new PuzzleScoreLink();
        var (piece, second) = (Join(first, isBomb: false), Join(first, isBomb: true));
        Board.Score.AddExtraItemBoostRatio(0.5f);
        Assert.False(Explode(first));
        Assert.Equal(100, Gain(() => Assert.True(piece.Spark(1, 100, Vector3.Zero, isBomb: false, 0))));
        Assert.Equal((true, false, false), (first.IsFixed, second.IsFixed, first.Chain.IsFixed));

        Assert.Equal(50 + 1.5 * 36 * PomWorth, Gain(() => Assert.True(Explode(second, level: 3))), tolerance: 1);
        Assert.Equal((6, 1, 2), (Board.Status.MaxPom, Board.Status.ExplodeCount, Board.Status.MaxExplodeBombCount));
        Assert.Equal(1, Board.Score.GetExtraItemBoostRatio());
        Assert.Equal(0, Gain(() => Assert.False(Explode(second))));
    }

    [Theory]
    [InlineData(0, "0")]
    [InlineData(5000.5, "5,001")]
    public void Each_score_is_shown_as_a_whole_number(double score, string text)
    {
        new PuzzleScoreBall(score, asFever: false, skillBoostRatio: 1, Vector3.Zero, isDummy: false).TryFix();
        var shown = PuzzleEffectManager.Inst!.PoolDict["TextScore"].Objects.Single(static number => number.Active);
        Assert.Equal(text, shown.Need<PuzzleEffectController>().Text);
    }

    [Fact]
    public void A_chain_keeps_the_fever_and_the_ratio_of_its_beginning()
    {
        Board.Fever.OpenFever(isTimeAdd: false);
        Board.Settings.SkillScoreUpRatio = 2;
        var first = new PuzzleScoreLink();
        var second = Join(first, isBomb: true);
        Explode(first);
        Board.Fever.CloseFever();
        Board.Settings.SkillScoreUpRatio = 1;
        Assert.Equal(4 * PomWorth * 2 * 3, Gain(() => Explode(second)), tolerance: 1);
        Assert.Equal(1, Board.Status.ExplodeCountInFever);
    }

    [Fact]
    public void A_bomb_that_comes_too_late_for_its_step_joins_the_next_and_is_counted()
    {
        var first = new PuzzleScoreLink();
        first.SetLink(first, Vector3.Zero, isBomb: true);
        var quick = Join(first, isBomb: true);
        Explode(quick);
        var late = Join(first, isBomb: true);
        Explode(first);
        Assert.Equal((2, false), (late.LinkCount, first.Chain.IsFixed));
        Assert.Equal(9 * PomWorth, Gain(() => Explode(late)), tolerance: 1);
    }

    [Fact]
    public void A_piece_that_leaves_completes_its_step_but_not_the_chain()
    {
        var first = new PuzzleScoreLink();
        var piece = Join(first, isBomb: false);
        Explode(first);
        Assert.Equal(0, Gain(piece.CancelLink));
        Assert.Equal((true, false, false), (first.IsFixed, first.Chain.IsFixed, piece.IsLinked));
    }

    [Fact]
    public void Each_blast_of_the_skill_is_a_chain_with_a_result_of_its_own()
    {
        foreach (var blasts in new[] { 1, 2 })
        {
            Lay("F.F.F");
            Scripting.RunOnSkill("SET FINISH_FUNC2 BOMB(0) -1 -1 asLink");
            Assert.Equal(
                (true, 0),
                (Board.ActiveSkill.Status.ScoreLink.IsFixed, Board.ActiveSkill.Status.ScoreLink.HitCount)
            );
            TestGame.Pass(1.5f);
            Assert.Equal((blasts, 3 * blasts), (Board.Status.ExplodeCount, Board.Status.TotalPom));
        }
    }

    static PuzzleScoreLink Join(PuzzleScoreLink parent, bool isBomb)
    {
        var link = new PuzzleScoreLink();
        Assert.True(link.SetLink(parent, Vector3.Zero, isBomb));
        return link;
    }

    static bool Explode(PuzzleScoreLink link, int level = 1) => link.Spark(3, 100, Vector3.Zero, isBomb: true, level);

    static long Gain(Action action)
    {
        var before = Board.Score.Value;
        action();
        Frames(3);
        return Board.Score.Value - before;
    }
}
