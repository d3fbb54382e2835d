using System.Numerics;
using Xunit;
using static Game.Tests.TestPlay;

namespace Game.Tests;

public sealed class PlayEffectTests : IDisposable
{
    readonly TestPlay _play = Start();

    static PuzzleEffectManager Effects => PuzzleEffectManager.Inst!;

    public void Dispose() => _play.Dispose();

    [Fact]
    public void An_effect_flies_by_its_easing_stands_still_in_a_pause_and_tells_of_its_end_once()
    {
        var ends = 0;
        var effect = Effects.InvokeEffect(Vector3.Zero, "ExtraItemLight")!;
        (effect.Duration, effect.Easing) = (1, PuzzleEffectController.EasingType.quadOut);
        effect.SetTarget(new Vector3(0, 4, 0));
        effect.OnFinishMove += _ => ends++;

        Frames(30);
        Effects.Pause();
        Frames(100);
        Assert.Equal(3, effect.Pos.Y, tolerance: 0.1);
        Effects.UnPause();
        Frames(32);
        Assert.Equal((1, false), (ends, effect.Object.Active));
        Effects.ClearAllEffects();
        Assert.Equal(1, ends);
    }

    [Fact]
    public void A_full_pool_takes_over_its_oldest_copy_which_keeps_its_age()
    {
        var oldest = Effects.InvokeEffect(Vector3.Zero, "TimeAdd")!;
        TestGame.Pass(oldest.Duration - 0.2f);
        for (var i = 1; i < Effects.PoolDict["TimeAdd"].Size; i++)
            Effects.InvokeEffect(Vector3.Zero, "TimeAdd");

        Assert.Same(oldest, Effects.InvokeEffect(Vector3.One, "TimeAdd"));
        Assert.Equal(Vector3.One, oldest.Pos);
        TestGame.Pass(seconds: 0.3f);
        Assert.False(oldest.IsRunning);
    }

    [Fact]
    public void An_unknown_effect_is_logged_and_gives_nothing()
    {
        ExpectError("no pool \"Nothing\"");
        Assert.Null(Effects.InvokeEffect(Vector3.Zero, "Nothing"));
    }

    [Fact]
    public void Touching_bombs_have_one_line_each_pair_however_often_the_pool_has_gone_round()
    {
        Lay("FFF1FF.");
        Assert.Equal(3, Lines());
        for (var round = 0; round < Effects.PoolDict["PieceLink"].Size + 5; round++)
        {
            Board.CreatePiece(At(6, 0), Board.DataAdapter.Piece.Main);
            Board.DirectBombPiece(At(6, 0), bombLV: 1, isFreeze: true);
            Board.SetUpdateBombGroup();
            Frames(3);
            Assert.Equal(4, Lines());
            Board.DestroyPiece(At(6, 0));
            Frames(2);
        }

        Tap(At(0, 0));
        Settle();
        Assert.Equal(1, Lines());
        static int Lines() => Effects.PoolDict["PieceLink"].Objects.Count(static line => line.Active);
    }

    [Theory]
    [InlineData(3, 0.3f)]
    [InlineData(9, 0.5f)]
    public void Blasts_add_up_to_a_shake_that_ends_at_rest(int blasts, float seconds)
    {
        var camera = Board.Hierarchy.PuzzleCamera.Place;
        var (rest, start) = (camera.Position, Time.Now);
        for (var i = 0; i < blasts; i++)
            Board.Shake.TriggerShake(0.1f);
        Frame();
        FramesUntil(() => camera.Position == rest);
        Assert.Equal(seconds, Time.Now - start, tolerance: 0.03);
    }

    [Fact]
    public void A_backdrop_outlasts_its_closing_by_the_fade_and_the_next_may_take_its_place()
    {
        var (backdrop, pool) = (Board.BgEffect, Effects.PoolDict["PieceLink"].Objects);
        backdrop.Open("PieceLink", Vector3.Zero, closeAnimationName: "", duration: 0.5f);
        backdrop.Open("PieceLink", Vector3.Zero, closeAnimationName: "", duration: 0.5f);
        TestGame.Pass(seconds: 1);
        Assert.Equal((1, 1f), (pool.Count(static copy => copy.Active), backdrop.ImageStageMask.Color.A));

        backdrop.Close();
        TestGame.Pass(seconds: 0.4f);
        Assert.Equal((false, 1), (backdrop.IsOpened, pool.Count(static copy => copy.Active)));
        TestGame.Pass(seconds: 0.2f);
        Assert.Equal((0, 0f), (pool.Count(static copy => copy.Active), backdrop.ImageStageMask.Color.A));
    }

    [Fact]
    public void A_piece_stays_in_front_until_both_its_tap_and_its_flight_are_over()
    {
        var piece = Board.FindPiece(At(0, 0))!;
        piece.Animation.Set(PieceAnimationController.AnimationType.TAP);
        TestGame.Pass(seconds: 0.4f);
        piece.Animation.Set(PieceAnimationController.AnimationType.FLY);
        TestGame.Pass(seconds: 0.2f);
        Assert.Equal(piece.Profile.DefaultSortingOrder + 50, piece.Body.SortingOrder);

        TestGame.Pass(seconds: 0.5f);
        Assert.Equal(piece.Profile.DefaultSortingOrder, piece.Body.SortingOrder);
        Assert.Equal(Vector3.Zero, piece.Root.Place.LocalPosition);
    }

    [Fact]
    public void Pieces_keep_their_shape_while_they_fall_and_bounce_where_they_rest()
    {
        Lay("1", "3", ".", ".", ".", "1");
        var piece = Places.Select(Board.FindPiece).Last(static piece => piece is { IsMoving: true })!;
        var corners = piece.VertexController.Object.Need<MeshRenderer>().Mesh.Vertices;
        var width = Width();
        while (piece.Status.LastPlaceKey != At(0, 2) || piece.IsMoving)
        {
            Assert.Equal(width, Width());
            Frame();
        }
        Frames(10);
        Assert.True(Width() > 1.1f * width);

        float Width() =>
            corners.Max(static corner => corner.Position.X) - corners.Min(static corner => corner.Position.X);
    }
}
