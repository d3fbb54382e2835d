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
        game.PlayRound();
        game.LeaveResult("ButtonYes");
        game.PlayRound();
        game.LeaveResult("ButtonNo");
        game.WaitForRoom();
        game.WaitFor("ButtonCloseRanking").Tap();

        Assert.Equal(2, Common.Inst.Data.UserRecordData.TotalPlaytimes);
        Assert.True(game.Stored.Coins.Total > 3000);
        game.AssertInRoom();
    }

    [Fact]
    public void Another_play_whose_offers_are_refused_ends_in_the_room()
    {
        using var game = TestGame.Start(player: "regular");
        game.GoHome();
        game.WaitFor("ButtonCenter").Tap();
        game.PlayRound();
        game.Server!.Trouble = new Trouble
        {
            Command = "Shop/getBoostShopData",
            Refusal = new CommandFailure(Server.Commands.ResultCode.BadValue, "こわれています"),
        };
        game.LeaveResult("ButtonYes");
        game.WaitFor("PanelDialog/ButtonClose").Tap();
        game.WaitForRoom();
        game.WaitFor("ButtonCloseRanking").Tap();
        game.AssertInRoom();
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
        game.AssertInRoom();
    }
}
