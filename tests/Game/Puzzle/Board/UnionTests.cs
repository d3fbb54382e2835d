using System.Numerics;
using Xunit;
using static Game.Tests.TestPlay;
using static Lumo.PuzzleManager;

namespace Game.Tests;

public sealed class UnionTests : IDisposable
{
    readonly TestPlay _play = Start();

    public void Dispose() => _play.Dispose();

    [Fact]
    public void Three_alike_become_a_bomb_on_the_tapped_one_and_the_rest_falls()
    {
        Lay("456", "311", "345");
        Tap(At(2, 1));
        Settle();
        Assert.Equal(["456", "311", "345"], Picture());
        Assert.Equal(1, Board.Status.TapMissCount);

        Lay("456", "111", "345");
        Tap(At(2, 1));
        Settle();
        Assert.Equal(["..6", "45B", "345"], Picture());
        Assert.Equal(3, Board.FindPiece(At(2, 1))!.Status.LastUnionPieceCount);
        Assert.Equal((1, 3, 1), (Board.Status.BombCount, Board.Status.MaxUnionPieceCount, Board.Combo.Value));
        Assert.True(Board.Score.Value > 0);
    }

    [Theory]
    [InlineData(UnionType.TREE, 100, 6)]
    [InlineData(UnionType.TREE, 2, 3)]
    [InlineData(UnionType.TREE, 1, 0)]
    [InlineData(UnionType.LINE, 100, 4)]
    [InlineData(UnionType.LINE, 1, 3)]
    [InlineData(UnionType.ONE, 100, 0)]
    public void A_union_reaches_as_far_as_its_shape_and_length(UnionType type, int length, int gathered)
    {
        Lay("1", "3", "15", "114", "1111");
        Board.Settings.PieceUnionLength = length;
        Assert.Equal(gathered, Board.UnionPiece(At(0, 0), [1], type, isActiveSkillCharge: true));
        Settle();
        Assert.Equal(gathered > 0 || type == UnionType.ONE, Board.FindPiece(At(0, 0))!.IsBomb);
    }

    [Fact]
    public void No_tap_on_the_board_falls_between_the_pieces()
    {
        Lay("3456345", "1111111", "3456345");
        Board.Settings.PieceUnionCount = 49;
        var corner = (PointOf(At(2, 1)) + PointOf(At(3, 1)) + PointOf(At(3, 2))) / 3;
        ShownObject.Touch(corner);
        ShownObject.Touch(PointOf(At(2, 5)));
        ShownObject.Touch(new Vector2(PointOf(At(0, 1)).X - 70, corner.Y));
        Assert.Equal(1, Board.Status.TapCount);
    }

    [Fact]
    public void A_tap_on_a_falling_piece_counts_when_it_has_landed()
    {
        Lay("1", ".", ".", ".", ".", "11");
        var falling = Places.Select(Board.FindPiece).First(piece => piece is { IsMoving: true })!;
        ShownObject.Touch(Board.Hierarchy.PuzzleCamera.ToScreen(falling.Place.Position).AsVector2());
        Settle();
        Assert.Equal(["B"], Picture());
    }

    [Fact]
    public void Targets_are_found_by_their_groups_in_the_order_of_the_board()
    {
        Lay("1134B55", "1334666");
        Assert.Equal([At(1, 0), At(5, 0), At(0, 0)], Board.DrawLotsPieceList(TargetPieceType.UNION_CORE, 0));
        Assert.Equal([At(3, 0), At(3, 1), At(5, 1), At(6, 1)], Board.DrawLotsPieceList(TargetPieceType.ALONE, 0));
        Assert.Equal([At(4, 1)], Board.DrawLotsPieceList(TargetPieceType.BOMB, 0));
        Assert.Equal([At(5, 1)], Board.DrawLotsPieceList(TargetPieceType.FREE, 0, [5], [At(5, 1), At(5, 0)]));
        Assert.Equal(3, Board.DrawLotsPieceList(TargetPieceType.ALL, 3).Count);

        var shielded = Board.GetShieldTargetPieceList(9).ConvertAll(piece => piece.Status.LastPlaceKey);
        Assert.Equal((9, 7), (shielded.Count, shielded.Count(place => place.Y <= At(0, 0).Y)));
    }

    [Fact]
    public void A_refresh_turns_the_columns_against_each_other_and_then_rests()
    {
        string[] rows = ["1111111", "3333333", "4444444", "5555555", "6666666", "1111111", "3333333"];
        string[] turned = ["3333333", "4141414", "5353535", "6464646", "1515151", "3636363", "1111111"];
        Lay(rows);
        for (var presses = 0; presses < 2; presses++)
        {
            Board.OnRefreshButton();
            Settle();
            Assert.Equal(turned, Picture());
        }
        TestGame.Pass(REFRESH_MAX_DOWN_TIME);
        Tap(At(0, 0));
        Board.OnRefreshButton();
        Settle();
        Assert.Equal(1, Board.Status.RefreshCount);
    }
}
