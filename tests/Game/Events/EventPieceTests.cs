using Server.Features;
using Xunit;
using static Game.Tests.TestPlay;

namespace Game.Tests;

public sealed class EventPieceTests
{
    [Fact]
    public void A_chest_takes_two_blasts_a_second_apart_and_no_taps()
    {
        using var week = new EventWeek(EventKind.Map, new() { Mission = 1 });
        week.Game.StartPlay();
        var chest = Board.Event.EventPiece.ProfileList.Single();
        Lay("F.F");
        Board.CreatePiece(At(1, 0), chest);
        Settle();

        Tap(At(1, 0));
        foreach (var bomb in Places.Where(static place => Board.FindPiece(place) is { IsBomb: true }).ToList())
            Tap(bomb);
        Assert.True(Board.Event.IsFreezeEventPiece);
        TestGame.Pass(1.2f);
        Assert.Equal((false, 1, 0), (Board.Event.IsFreezeEventPiece, Board.CountEventPiece(), chest.SparkPieceCount));

        var above = Places.Single(place => Board.FindPiece(place)?.Profile == chest).Up;
        Board.CreatePiece(above, Board.DataAdapter.Piece.Main);
        Board.DirectBombPiece(above, bombLV: 1, isFreeze: false);
        Settle();
        Tap(above);
        FramesUntil(() => chest.SparkPieceCount == 1);
    }

    /// <summary>The offer of more time says so, and must not sell what comes free.</summary>
    [Fact]
    public void The_last_bonus_collects_a_key_beside_a_bomb()
    {
        using var week = BossPlays.AtStage(1, hp: 40);
        week.Game.StartPlay();
        var key = Board.Event.EventPiece.ProfileList[0];
        Lay("F.");
        Board.CreatePiece(At(1, 0), key);
        Settle();

        Board.GameTime.Init(0.5f);
        week.Game.WaitForText(TestGame.Tables.Boss.Cheer);
        week.Game.WaitFor("ButtonNo").Tap();
        FramesUntil(() => key.SparkPieceCount == 1);
    }

    [Theory]
    [InlineData(AppDefine.GameEventType.GROW, 0, 0, false)]
    [InlineData(AppDefine.GameEventType.GAUGE, 1, 0, true)]
    [InlineData(AppDefine.GameEventType.GAUGE, 2, 0, false)]
    [InlineData(AppDefine.GameEventType.GAUGE, 2, 1, true)]
    [InlineData(AppDefine.GameEventType.GAUGE, 3, 3, false)]
    public void Of_three_pieces_a_play_two_may_lie_on_the_board(
        AppDefine.GameEventType kind,
        int made,
        int popped,
        bool comes
    )
    {
        var rules = new PuzzleEventController();
        var start = new PuzzleStartData.EventData
        {
            EventType = kind,
            EventCharacterReload = 5,
            EventCharacterMax = 3,
            EventCharacterDisplayMax = 2,
        };
        rules.Init(start, [new() { CreateCountByCharge = made, SparkPieceCount = popped }]);
        rules.ResetEventPieceReload();
        for (var fallen = 0; fallen < 5; fallen++)
        {
            Assert.False(rules.CanCreateEventPiece);
            rules.CountDownEventPieceReload();
        }
        Assert.Equal(comes, rules.CanCreateEventPiece);
    }
}
