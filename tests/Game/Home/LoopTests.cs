using System.Numerics;
using Server;
using Server.Commands;
using Xunit;
using static Lumo.AppDefine;

namespace Game.Tests;

/// <summary>The game's loop: home, setup, play, result, and home again.</summary>
public sealed class LoopTests
{
    static HomeManager Home => HomeManager.Inst!;

    [Fact]
    public void A_new_player_plays_twice_and_comes_home_with_what_the_server_has_booked()
    {
        using var game = TestGame.Start();
        game.GoHome();
        game.WaitFor("ButtonCenter").Tap();
        Play(game);
        LeaveResult(game, "ButtonYes");
        Play(game);
        LeaveResult(game, "ButtonNo");
        game.WaitForRoom();
        game.WaitFor("ButtonCloseRanking").Tap();

        Assert.Equal(2, Common.Inst.Data.UserRecordData.TotalPlaytimes);
        Assert.True(game.Stored.Coins.Total > 3000);
        AssertInRoom(game);
    }

    [Fact]
    public void Another_play_whose_offers_are_refused_ends_in_the_room()
    {
        using var game = TestGame.Start(player: "regular");
        game.GoHome();
        game.WaitFor("ButtonCenter").Tap();
        Play(game);
        game.Server!.Trouble = new Trouble
        {
            Command = "Shop/getBoostShopData",
            Refusal = new CommandFailure(206, "こわれています"),
        };
        LeaveResult(game, "ButtonYes");
        game.WaitFor("PanelDialog/ButtonClose").Tap();
        game.WaitForRoom();
        game.WaitFor("ButtonCloseRanking").Tap();
        AssertInRoom(game);
    }

    [Fact]
    public void Without_a_heart_the_setup_stays_and_goes_on_when_hearts_are_bought()
    {
        using var game = TestGame.Start();
        game.GoHome();
        Common.Inst.Data.User.AP = 0;
        game.WaitFor("ButtonCenter").Tap();
        game.WaitFor("DialogRoot1");
        game.WaitFor("ButtonCenter").Tap();
        game.WaitFor("ButtonExchange").Tap();
        game.WaitFor("Row1/ButtonBuy").Tap();
        game.WaitFor("ButtonYes").Tap();
        game.WaitFor("ButtonOk").Tap();
        game.WaitFor("ButtonCenter").Tap();
        Assert.Equal(DisplayMode.PUZZLE_SETUP, Home.GetDisplayMode());
        game.WaitFor("ButtonCenter").Tap();
        game.WaitForScene(SceneName.Puzzle);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_way_from_the_setup_to_a_friend_hands_back_the_price_of_the_boosts(bool isRoomEmpty)
    {
        using var game = TestGame.Start(player: "regular");
        game.GoHome();
        Common.Inst.PuzzleSetupInfo.UsePlusCoin = true;
        if (isRoomEmpty)
            Home.NextScene(SceneName.Home, new Dictionary<string, object?> { ["mode"] = 11 }, 0.5f, isStopBGM: false);
        else
            game.WaitFor("ButtonCenter").Tap();
        FramesUntil(() => Common.Inst.Data.UserSecondCoin.Total < game.Stored.Coins.Total);

        Home.FooterController.Start(Home.FooterController.OpenRankingForInviteFriendRoom());
        if (isRoomEmpty)
            FramesUntil(static () => HomeManager.Inst is { Initialized: true });
        else
            game.WaitFor("ButtonCloseRanking").Tap();
        AssertInRoom(game);
    }

    /// <summary>From the open setup to the result.</summary>
    /// <param name="player">None: somebody who taps anywhere.</param>
    internal static void Play(TestGame game, IPlayer? player = null, Action? atGo = null)
    {
        FramesUntil(static () => Scenes.Get<PuzzleSetupDialog>() is not null, game.Describe);
        ShownObject.Touch(game.WaitFor("ButtonCenter").Tap());
        FramesUntil(static () => Scenes.Get<PuzzleManager>() is { IsOpened: true }, game.Describe);
        atGo?.Invoke();
        new TestPlay(game).Finish(new Thrifty(player ?? new RandomTapper(tapsPerSecond: 2, seed: 1)));
        game.TapUntil(["ButtonOk"], static () => Scenes.Get<ResultDialog>() is not null);
    }

    /// <summary>From the result back into the room, closing whatever the result celebrates.</summary>
    /// <param name="beforeClosing">Called while each of those dialogs is in front.</param>
    internal static void ReturnToRoom(TestGame game, Action beforeClosing)
    {
        string[] closers = ["DialogRoot2/ButtonNo", "ButtonCenter"];
        var home = Scenes.Get<ResultDialog>()!.Object.Need("ButtonNo");
        while (true)
        {
            FramesUntil(
                () => ShownObject.PointToTouch(home) is not null || closers.Any(TestGame.CanTouch),
                game.Describe
            );
            if (closers.FirstOrDefault(TestGame.CanTouch) is not { } closer)
                break;
            beforeClosing();
            game.WaitFor(closer).Tap();
        }
        game.WaitFor("DialogRoot1/ButtonNo").Tap();
        game.WaitForRoom();
        game.WaitFor("ButtonCloseRanking").Tap();
        AssertInRoom(game);
    }

    /// <summary>Closes whatever the result celebrates, and answers it.</summary>
    internal static void LeaveResult(TestGame game, string answer)
    {
        var button = Scenes.Get<ResultDialog>()!.Object.Need(answer);
        game.TapUntil(["DialogRoot2/ButtonNo", "ButtonCenter"], () => ShownObject.PointToTouch(button) is not null);
        game.WaitFor($"DialogRoot1/{answer}").Tap();
    }

    internal static void AssertInRoom(TestGame game)
    {
        FramesUntil(static () => !Home.HeaderController.IsCounting);
        Assert.Equal(DisplayMode.ROOM, Home.GetDisplayMode());
        Assert.Equal(1, Home.FooterController.ButtonCenter.GetCurrentStackSize());
        Assert.True(Home.RoomCharacterManager.RoomCharacterInitialized);
        Assert.Equal($"{game.Stored.Coins.Total:#,0}", game.Find<Label>("TextCoin").Text);
        Assert.Equal(game.Stored.Hearts.Count, Common.Inst.Data.User.AP);
    }
}
