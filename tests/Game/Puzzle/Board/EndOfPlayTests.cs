using Xunit;
using static Game.Tests.TestPlay;

namespace Game.Tests;

public sealed class EndOfPlayTests : IDisposable
{
    readonly TestPlay _play = Start();

    public void Dispose() => _play.Dispose();

    [Fact]
    public void The_last_bonus_sets_off_the_bombs_that_are_left_as_one_chain()
    {
        Lay("B.B.F");
        Board.GameTime.Init(0.5f);
        FramesUntil(() => Board.Hierarchy.LastBonus.IsShown);
        Assert.Equal(["B.B.F"], Picture());
        Assert.True(_play.Finish(Replay.Nothing).Score > 0);
        Assert.Equal((3, 1), (Board.Status.BombExplodeCount, Board.Status.ExplodeCount));
    }

    [Fact]
    public void The_end_of_a_pause_does_not_light_the_fuses_of_a_closed_board()
    {
        Lay("B");
        Board.Abort();
        FramesUntil(() => Board.IsEnding);
        var fuse = Board.FindPiece(At(0, 0))!.Gauge;
        var left = fuse.TimeLeft;
        Board.IsSkillPause = true;
        Board.IsSkillPause = false;
        TestGame.Pass(1);
        Assert.Equal(left, fuse.TimeLeft);
    }

    [Fact]
    public void No_hint_stays_lit_on_a_closed_board()
    {
        Lay("111");
        FramesUntil(() => Board.Guide.GuideRendererGroup.Count > 0);
        Board.Abort();
        Frames(2);
        Assert.DoesNotContain(Scripting.Pieces(), piece => piece.RendererGuide.Enabled);
    }

    [Theory]
    [InlineData(0, 1000, 0)]
    [InlineData(1100, 799, 0)]
    [InlineData(1100, 800, 1)]
    [InlineData(1100, 1000, 2)]
    public void More_time_is_offered_from_four_fifths_of_the_weekly_best(long best, long score, int offer)
    {
        Board.DataAdapter.StartData.UserLVBonus = new() { ScoreRatio = 100 };
        (Common.Inst.Data.UserRecordData.CurrentHighScore, Board.Score.Value) = (best, score);
        Assert.Equal(offer, Board.CheckTimeExtention());
    }

    [Theory]
    [InlineData("ButtonYes", true, 10)]
    [InlineData("ButtonNo", false, 0)]
    public void The_offer_comes_once(string answer, bool isExtended, float secondsMore)
    {
        (Common.Inst.Data.UserRecordData.CurrentHighScore, Board.Score.Value) = (1000, 1000);
        Board.GameTime.Init(0.5f);
        _play.Game.WaitFor(answer).Tap();
        FramesUntil(() => !Board.UnderTimeExtentionDialog);
        var answeredAt = Time.Now;
        FramesUntil(() => !Board.IsOpened);
        Assert.Equal(secondsMore, Time.Now - answeredAt, tolerance: 0.1);
        Assert.Equal(isExtended, Board.IsTimeExtended);
        _play.Finish(Replay.Nothing);
    }

    [Fact]
    public void A_fever_without_end_hands_over_its_score()
    {
        (Board.Settings.IsFeverAlways, Board.Settings.GameTime) = (true, 8);
        Board.Settings.Apply(isBackup: false);
        Assert.True(_play.Finish(new ChainBuilder(Strength.Regular, seed: 1)).Score > 0);
    }

    [Fact]
    public void An_aborted_play_ends_without_an_offer()
    {
        (Common.Inst.Data.UserRecordData.CurrentHighScore, Board.Score.Value) = (1000, 1000);
        Board.Abort();
        Assert.True(_play.Finish(Replay.Nothing).Seconds < 0.1f);
    }

    [Theory]
    [InlineData("a piece waits for ever", "---TAP\nINTERRUPT 1 == 1")]
    [InlineData("a piece taps itself", "---TAP\nSET TAP")]
    [InlineData("all pieces tap each other", "---TAP\nDELAY 0.1\nSET TAP ALL(0)")]
    [InlineData("a linked piece never sparks", "---TAP\nSET CHAIN ALL(0) -1 -1 asLink\nSPARK_START")]
    [InlineData("the cut-in never ends", "---TAP\nSET SKILL\n---SKILL\nINTERRUPT 1 == 1")]
    [InlineData("pieces score without end", "---SETUP\nDELAY 0.5\nSPARK_START\n---TAP\nSPARK_START")]
    [InlineData("the last bonus holds the clock", "---TAP\nUNION_START 0 ONE\n---FINISH\nEXTRA_TIME 9999\nDELAY 9999")]
    public void A_wrong_script_does_not_keep_the_play_from_ending(string fault, string script)
    {
        AllowError("script");
        AllowError("Script");
        foreach (var kind in Board.DataAdapter.Piece.List)
            kind.EventScriptDict = PieceScript.Build(script);
        Settle();
        Board.GameTime.Init(2);
        Tap(At(3, 3));
        _play.Finish(Replay.Nothing);
        Assert.True(Board.DataAdapter.IsReported, fault);
    }
}
