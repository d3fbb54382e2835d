using Xunit;
using static Game.Tests.TestPlay;

namespace Game.Tests;

public sealed class BombTests : IDisposable
{
    readonly TestPlay _play = Start();

    public void Dispose() => _play.Dispose();

    [Fact]
    public void A_new_bomb_renews_the_fuse_of_its_whole_chain()
    {
        Lay("BB111");
        TestGame.Pass(2);
        var chainsBefore = Board.Status.ChainCount;
        Tap(At(2, 0));
        FramesUntil(() => Board.Status.ChainCount > chainsBefore);
        Assert.Equal(3, Board.Status.MaxChain);
        Assert.All(Bombs, bomb => Assert.Equal(FuseOf(3), bomb.Gauge.TimeLeft, tolerance: 0.05));
        Assert.Equal([At(0, 0)], Board.DrawLotsPieceList(PuzzleManager.TargetPieceType.BOMB_GROUP_TRIGGER, 0));
    }

    [Fact]
    public void The_fuse_sets_off_the_chain_and_clears_the_pieces_around_it()
    {
        Lay("BB34F");
        TestGame.Pass(FuseOf(2) - 0.3f);
        Assert.Equal(0, Board.Status.BombExplodeCount);
        TestGame.Pass(0.5f);
        Settle();
        Assert.Equal(["...4F"], Picture());
        Assert.Equal(
            (2, 1, 1),
            (Board.Status.BombExplodeCount, Board.Status.ExplodeCount, Board.Status.ExplodeCountAsAuto)
        );
    }

    [Fact]
    public void A_chain_calls_out_its_last_growth_only()
    {
        Lay("BB111.B");
        Tap(At(2, 0));
        FramesUntil(() => Board.Status.MaxChain == 3);
        var calls = PuzzleEffectManager.Inst!.PoolDict["TextChain"].Objects.Where(static call => call.Active);
        Assert.Equal(["1:", "3:"], calls.Select(static call => call.Need<PuzzleEffectController>().Text).Order());
    }

    [Fact]
    public void A_chain_that_goes_off_stays_whole_while_the_player_makes_another_bomb()
    {
        Lay("....111", "3434343", "BBBBBBB");
        TestGame.Pass(FuseOf(7) - 0.15f);
        Tap(At(5, 2));
        Settle();
        Assert.Equal((1, 7), (Board.Status.ExplodeCount, Board.Status.MaxExplodeBombCount));
        Assert.Single(Bombs);
    }

    [Fact]
    public void A_tap_into_a_chain_that_goes_off_does_not_split_it()
    {
        Lay("BBBBBBB");
        Tap(At(0, 0));
        TestGame.Pass(0.3f);
        Tap(At(6, 0));
        Settle();
        Assert.Equal((1, 7), (Board.Status.ExplodeCount, Board.Status.MaxExplodeBombCount));
    }

    [Fact]
    public void A_bomb_grows_with_the_bombs_around_it()
    {
        Lay(".B", "BBB", "BBB.BB");
        Assert.Equal([2, 2, 2, 1, 1, 2, 3, 2, 2], Bombs.Select(bomb => bomb.Status.BombLV));
    }

    [Fact]
    public void A_burnt_fuse_that_is_lit_anew_does_not_fire()
    {
        Lay("BB");
        var (first, second) = (Board.FindPiece(At(0, 0))!, Board.FindPiece(At(1, 0))!);
        second.Gauge.SetGauge(0.1f, 0);
        TestGame.Pass(0.3f);
        second.Gauge.SetGauge(3, 0);
        (first.Status.IsBombGroupTrigger, second.Status.IsBombGroupTrigger) = (false, true);
        TestGame.Pass(1);
        Assert.Equal(["BB"], Picture());
    }

    [Fact]
    public void The_bonus_burns_first_and_a_hold_stops_fuse_and_clock()
    {
        Lay("B");
        var fuse = Bombs.Single().Gauge;
        fuse.SetGauge(3, bonusTimeLeft: 2);
        TestGame.Pass(1);
        Assert.Equal(4, fuse.TimeLeft, tolerance: 0.05);
        Assert.Equal(1, fuse.BonusTimeLeft, tolerance: 0.05);

        var before = (fuse.TimeLeft, Board.GameTime.Value);
        Board.AddHoldTimeLeft(2);
        TestGame.Pass(1.9f);
        Assert.Equal(before, (fuse.TimeLeft, Board.GameTime.Value));
        TestGame.Pass(0.5f);
        Assert.True(fuse.TimeLeft < before.TimeLeft && Board.GameTime.Value < before.Value);
    }

    [Fact]
    public void Frozen_bombs_wait_for_a_tap()
    {
        Lay("FF");
        TestGame.Pass(10);
        Assert.Equal(["FF"], Picture());
        Tap(At(1, 0));
        Settle();
        Assert.Equal((2, 1), (Board.Status.BombExplodeCount, Board.Status.ExplodeCount));
    }

    static IEnumerable<PieceController> Bombs =>
        Places.Select(Board.FindPiece).OfType<PieceController>().Where(piece => piece.IsBomb);

    static float FuseOf(int chain) => Board.DataAdapter.Puzzle.BombTimeDict[chain].TimeLeft;
}
