using Xunit;
using static Game.Tests.TestPlay;
using static Lumo.PuzzleSetupInfo;

namespace Game.Tests;

/// <summary>The shields' panel, on a board without anybody on the other side.</summary>
public sealed class ShieldTests : IDisposable
{
    readonly TestPlay _play = StartAs(PuzzlePlayMode.BOSS);

    static PuzzleShieldController Shield => Board.Shield!;

    static (int Small, int Large) Icons =>
        (Shield.ImageReceiveStockSmallList.Count(IsSeen), Shield.ImageReceiveStockLargeList.Count(IsSeen));

    public void Dispose() => _play.Dispose();

    [Fact]
    public void Full_gauges_break_the_stock_first_and_are_counted_for_a_second()
    {
        Shield.AddStock(6);
        Shield.AddAttackGauge(90);
        Shield.AddAttackGauge(230);
        Assert.Equal(("3", 0.2f, (1, 1)), (Shield.TextSendStock.Text, Shield.ImageGauge.FillAmount, Icons));
        TestGame.Pass(1.5f);
        Assert.Equal(("0", (3, 0)), (Shield.TextSendStock.Text, Icons));

        Shield.AddAttackGauge(480);
        TestGame.Pass(1.5f);
        Assert.Equal((0f, (0, 0)), (Shield.ImageGauge.FillAmount, Icons));
        Shield.AddStock(60);
        Assert.Equal((4, 9), Icons);
    }

    [Theory]
    [InlineData(5, 3, 2)]
    [InlineData(1, 3, 0)]
    [InlineData(0, 0, 0)]
    public void Seeds_are_paid_from_the_stock(int stock, int shields, int left)
    {
        Settle();
        Shield.AddStock(stock);
        Shield.CreateShield(3, useStock: true);
        TestGame.Pass(3);
        Assert.Equal((shields, (left, 0)), (Board.CountShieldPiece(), Icons));
    }

    [Fact]
    public void A_seed_whose_piece_is_gone_takes_another_or_ends_without_holding_up_the_play()
    {
        Lay("134");
        Shield.CreateShield(3, useStock: false);
        Lay("....5");
        Board.Abort();
        FramesUntil(() => Board.ActiveSkill.Character.LastMotion == "end");
        Assert.Equal(1, Board.CountShieldPiece());
    }

    [Fact]
    public void A_blast_knocks_the_shield_off_and_spares_the_piece()
    {
        Lay("3B");
        Shield.CreateShieldByDirect(5);
        Assert.Equal(1, Board.CountShieldPiece());
        Tap(At(column: 1, row: 0));
        Settle();
        Assert.Equal((0, "3"), (Board.CountShieldPiece(), Picture().Single()));
    }

    [Fact]
    public void The_hint_lets_go_of_a_group_that_a_shield_has_broken()
    {
        Lay("1113444");
        Board.Guide.Reset();
        FramesUntil(static () => Board.Guide.GuideRendererGroup.Count > 0);
        TestGame.Pass(0.42f);
        var second = Board.Guide.GuideRendererGroup;
        Cover(column: 3);
        Assert.Same(second, Board.Guide.GuideRendererGroup);

        Cover(column: 0);
        for (var turn = 0; turn < 3; turn++, TestGame.Pass(0.42f))
            Assert.DoesNotContain(Scripting.Pieces(), piece =>
                piece is { IsShield: true, RendererGuide.Enabled: true }
            );
        Cover(column: 4);
        Assert.Equal(PuzzleGuideController.GUIDE_MODE.REFRESH_HIGHLIGHT, Board.Guide.Mode);

        static void Cover(int column)
        {
            var piece = Board.FindPiece(At(column, row: 0))!;
            Assert.True(piece.ReserveShield() && piece.SetShield());
        }
    }

    [Fact]
    public void A_guard_hides_the_stock_behind_a_lock_while_it_lasts()
    {
        Shield.AddStock(2);
        Shield.AddGuardTime(3);
        TestGame.Pass(1);
        Assert.Equal((true, true, (0, 0)), (Shield.IsGuard, Shield.ImageReceiveStockLock.Enabled, Icons));
        TestGame.Pass(2.2f);
        Assert.Equal((false, false, (2, 0)), (Shield.IsGuard, Shield.ImageReceiveStockLock.Enabled, Icons));
    }

    [Fact]
    public void Shields_rain_ever_faster_on_a_play_that_outlasts_its_clock()
    {
        Settle();
        Board.Settings.IsGameOverByTimeUp = false;
        Board.GameTime.Init(0);
        Frames(55);
        Assert.Equal(0, Board.CountShieldPiece());
        Frames(20 * 60);
        Assert.InRange(Board.CountShieldPiece(), 25, 27);
    }

    static bool IsSeen(Image icon) => icon.Object.Active && icon.Color.A > 0;
}
