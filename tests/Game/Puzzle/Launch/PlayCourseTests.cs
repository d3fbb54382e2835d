using System.Numerics;
using Xunit;
using static Game.Tests.TestPlay;

namespace Game.Tests;

/// <summary>A play's dealings with the server: its start, more time, and its report.</summary>
public sealed class PlayCourseTests
{
    static readonly int Opals = TestGame.Tables.NewAccount.Opals;

    static DataAdapter Data => Common.Inst.Data;

    [Fact]
    public void A_play_whose_server_was_killed_is_paid_and_leads_through_the_growth_to_its_result()
    {
        using var play = Start(PlaySetup.NewAccount);
        var game = play.Game;
        ExpectError("NetworkAccess failed");
        game.StopServer();
        (Board.Coin.Value, Board.DataAdapter.Piece.Main.ErasePieceCount) = (70, 600);
        Board.GameTime.Init(0.5f);
        game.WaitForText("ネットワークエラー");
        game.StartServer();
        game.WaitFor("ButtonClose").Tap();

        game.WaitFor("ButtonOk").Tap();
        var growth = Scenes.Get<ResultGrowthPieceDialog>()!;
        FramesUntil(() => growth.IsDone);
        Assert.False(growth.IsBeingDeleted);
        game.WaitFor("ButtonOk").Tap();

        game.WaitForScene("HomeMain");
        var end = Assert.IsType<PuzzleEndData>(SceneChanger.Inst.GetParam()["endData"]);
        Assert.Equal(AppDefine.DisplayMode.PUZZLE_RESULT, SceneChanger.Inst.GetParam()["mode"]);
        Assert.Equal([1027, 1001], end.CharacterGrowthList.Select(grown => grown.Profile!.ID));
        Assert.Equal(
            (10_070, 10_070, 1),
            (end.UserGrowth.After.Coin, game.Stored.Coins.Total, game.Stored.Scores.Plays)
        );
        Assert.Equal(0, end.LocalData.AverageComboCount);
    }

    [Fact]
    public void A_play_is_paid_though_another_command_is_answered_just_before_its_report()
    {
        using var play = Start();
        using (new HeldReplies())
        {
            NetManager.Inst.Shop.GetFirstCoinBalance();
            Board.Abort();
            TestGame.Pass(6);
        }
        FramesUntil(static () => Board.DataAdapter.IsReported);
    }

    [Theory]
    [InlineData("Puzzle/start")]
    [InlineData("Puzzle/end")]
    public void A_refusal_is_shown_and_then_leads_to_the_title(string command)
    {
        using var game = TestGame.Start();
        game.GoHome();
        Refuse(game, command);
        SceneChanger.Inst.Begin(AppDefine.SceneName.Puzzle, null, 0.5f, isForce: false);
        if (command == "Puzzle/end")
        {
            FramesUntil(() => Board is { IsOpened: true });
            Board.Abort();
        }
        game.WaitForText("だめです");
        TestGame.Pass(2);
        Assert.Equal(AppDefine.SceneName.Puzzle, Scenes.Active.Name);

        game.WaitFor("ButtonClose").Tap();
        game.WaitForScene("Title");
        game.GoHome();
    }

    [Fact]
    public void More_time_is_paid_once_however_often_the_buttons_are_pressed_meanwhile()
    {
        using var play = Start();
        var game = AwaitOffer(play);
        Assert.Equal("1,234,560", game.Find<Label>("TextCurrentScore").Text);
        var no = Camera.Main!.ToScreen(Scenes.Need("ButtonNo").Place.Position);
        using (new HeldReplies())
        {
            ShownObject.Touch(game.WaitFor("ButtonYes").Tap());
            ShownObject.Touch(new(no.X, no.Y));
        }
        FramesUntil(() => Board.IsTimeExtended);

        play.Finish(Replay.Nothing);
        Assert.True(Board.DataAdapter.EndData!.LocalData.IsTimeExtended);
        Assert.Equal((Opals - 5, Opals - 5), (Data.UserFirstCoin.Total, game.Stored.Opals.Total));
    }

    [Fact]
    public void A_finger_that_taps_on_after_the_bell_buys_no_time()
    {
        using var play = Start();
        // Its opening takes so long.
        var game = AwaitOffer(play, secondsToLook: 0.3f);
        Assert.Equal(game.TextOf("TextCurrentScore"), Board.Score.Display);
        var yes = Camera.Main!.ToScreen(Scenes.Need("ButtonYes").Place.Position).AsVector2();
        ShownObject.Hammer(yes, seconds: 5);
        Assert.Equal((true, Opals), (Board.UnderTimeExtentionDialog, Data.UserFirstCoin.Total));

        TestGame.Pass(1);
        ShownObject.Touch(yes);
        FramesUntil(() => Board.IsTimeExtended);
    }

    [Fact]
    public void The_offer_stays_when_opals_are_short_or_the_server_refuses()
    {
        using var play = Start();
        Data.UserFirstCoin.Total = 4;
        var game = AwaitOffer(play);
        game.WaitFor("ButtonYes").Tap();
        game.WaitForText("オパールが不足しています");
        game.WaitFor("DialogRoot2/ButtonNo").Tap();

        NetManager.Inst.Shop.GetFirstCoinBalance();
        FramesUntil(() => game.Find<Label>("TextOpal").Text == $"{Opals}");
        Refuse(game, "Puzzle/extendTime");
        game.WaitFor("DialogRoot1/ButtonYes").Tap();
        game.WaitForText("だめです");
        game.WaitFor("ButtonClose").Tap();

        game.WaitFor("DialogRoot1/ButtonNo").Tap();
        play.Finish(Replay.Nothing);
        Assert.Equal((false, Opals), (Board.IsTimeExtended, game.Stored.Opals.Total));
    }

    [Fact]
    public void The_offer_leads_to_the_opal_shop_and_back()
    {
        using var play = Start();
        var game = AwaitOffer(play);

        game.WaitFor("ButtonBuy").Tap();
        game.WaitFor("DialogRoot2/ButtonClose").Tap();

        game.WaitFor("DialogRoot1/ButtonYes").Tap();
        FramesUntil(() => Board.IsTimeExtended);
    }

    [Fact]
    public void An_offer_that_has_outlasted_the_sign_in_can_still_be_taken()
    {
        using var play = Start();
        var game = AwaitOffer(play);
        Accounts.OutlastSignIn();
        TestGame.Pass(1);

        game.WaitFor("ButtonYes").Tap();
        FramesUntil(() => Board.IsTimeExtended);
    }

    static TestGame AwaitOffer(TestPlay play, float secondsToLook = 1)
    {
        (Data.UserRecordData.CurrentHighScore, Data.UserRecordData.AllHighScore) = (1_400_000, 12_345_670);
        Board.Score.Value = 1_234_560;
        Board.GameTime.Init(0.5f);
        play.Game.WaitFor("TextCheer");
        TestGame.Pass(secondsToLook);
        return play.Game;
    }

    static void Refuse(TestGame game, string command) => game.RefuseOnce(command, 803);
}
