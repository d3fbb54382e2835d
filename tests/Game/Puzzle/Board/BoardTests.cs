using Xunit;
using static Game.Tests.TestPlay;

namespace Game.Tests;

public sealed class BoardTests
{
    [Theory]
    [InlineData(0, 60, 5)]
    [InlineData(0b001100, 65, 4)]
    public void The_board_is_full_at_GO_and_follows_the_boosts(int boosts, float seconds, int kinds)
    {
        using var play = Start(new() { Boosts = boosts });
        Assert.All(Board.PlaceKeys, place => Assert.NotNull(Board.FindCreatePiece(place)));
        Assert.Equal(kinds, string.Concat(Picture()).Distinct().Count());
        Assert.Equal(seconds, Board.GameTime.Value, tolerance: 0.05);
    }

    [Fact]
    public void Only_other_kinds_or_another_geometry_clear_the_board()
    {
        using var play = Start();
        var before = Picture();
        Board.Settings.FeverTime = 20;
        Board.Settings.Apply(isBackup: false);
        Assert.Equal(before, Picture());

        Tap(Board.DrawLotsPieceList(PuzzleManager.TargetPieceType.UNION_CORE, 0)[0]);
        Board.Settings.PieceTypeCount = 2;
        Board.Settings.Apply(isBackup: false);
        Assert.Empty(Picture());
        Settle();
        Assert.Equal("13", string.Concat(string.Concat(Picture()).Distinct().Order()));
    }

    [Fact]
    public void A_kind_without_weight_stays_away_until_its_weight_is_restored()
    {
        using var play = Start();
        foreach (var (weight, comes) in new[] { (0, false), (-1, true) })
        {
            Board.ChangeDrawLotsRatio(PieceProfile.NUMBER_MAIN, weight);
            Board.ClearPiece(ignoreBomb: true);
            Settle();
            Assert.Equal(comes, string.Concat(Picture()).Contains('1'));
        }
    }

    [Fact]
    public void A_shield_keeps_its_piece_out_of_unions_and_blasts()
    {
        using var play = Start();
        Lay("111");
        var piece = Board.FindPiece(At(2, 0))!;
        piece.AttachShieldSprite(new SceneObject("Shield"));
        Assert.False(piece.SetShield());
        Assert.True(piece.ReserveShield() && piece.SetShield());
        Tap(At(0, 0));
        Assert.False(Board.SparkPiece(At(2, 0), isSkillCharge: true));
        Settle();
        Assert.Equal((1, 1), (Board.Status.TapMissCount, Board.CountShieldPiece()));
    }

    [Fact]
    public void The_last_five_seconds_are_counted_down()
    {
        using var play = Start();
        var (clock, digits) = (Board.GameTime, new List<int>());
        clock.Init(6);
        while (Board.IsOpened)
        {
            Frame();
            if (clock.ObjectCountDown.IsShown)
                digits.Add(Array.IndexOf(clock.SpriteCounterNumbers, clock.SpriteRendererCounter.Sprite) + 1);
        }
        Assert.Equal([5, 4, 3, 2, 1], digits.Distinct());
        Assert.True(clock.ObjectTimeIsUp.IsShown && !clock.ObjectCountDown.IsShown);
    }

    [Fact]
    public void A_jammer_hides_all_faces_but_no_bombs_while_it_lasts()
    {
        using var play = Start();
        Lay("3B");
        Board.Jammer.Trigger(1);
        foreach (var (passing, isHidden) in new[] { (0.5f, true), (0.6f, false) })
        {
            TestGame.Pass(passing);
            Assert.Equal((isHidden, false), (HasSmoke(column: 0), HasSmoke(column: 1)));
        }

        static bool HasSmoke(int column) => Board.FindCreatePiece(At(column, row: 0))!.RendererSmoke.Enabled;
    }

    [Fact]
    public void A_quiet_frame_allocates_nothing()
    {
        using var play = Start();
        // Only in tests does handing work to another thread allocate.
        PieceVertexManager.Inst.ThreadStop();
        TestGame.Pass(2);
        Lay("BB34B", "1345613");
        TestGame.Pass(1);
        var bytes = new List<long>(capacity: 120);
        while (bytes.Count < bytes.Capacity)
        {
            FinishBackgroundWork();
            var before = GC.GetAllocatedBytesForCurrentThread();
            Runtime.Frame(FrameTime);
            bytes.Add(GC.GetAllocatedBytesForCurrentThread() - before);
        }
        // The first frames clear up after a picture that was taken. In a few more something begins: a second, the hint.
        Assert.InRange(bytes.Skip(3).Count(count => count > 0), 0, 6);
    }
}
