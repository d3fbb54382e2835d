using Server;
using Server.Commands;
using Xunit;
using static Lumo.AppDefine;

namespace Game.Tests;

public sealed class StartUpTests
{
    static HomeManager Home => HomeManager.Inst!;

    [Fact]
    public void A_refused_player_is_asked_for_again()
    {
        using var game = TestGame.Start();
        game.Server!.Trouble = new Trouble
        {
            Command = "Home/index",
            Times = 2,
            Refusal = new CommandFailure(Server.Commands.ResultCode.BadValue, "こわれています"),
        };
        game.WaitFor("Button_ui_title_start").Tap();
        game.WaitFor("ButtonClose").Tap();
        game.WaitFor("ButtonClose").Tap();
        game.WaitForRoom();
        game.WaitFor("ButtonMenu").Tap();
        game.WaitFor("ButtonSetting");
    }

    /// <summary>The leader waits at a level cap, of which a plain dialog tells.</summary>
    [Theory]
    [InlineData(
        8,
        "IGNInterstitialBanner IGNDialog PreviousRankingDialog RewardScoreDialog BaseDialog RegularLoginBonusDialog SpecialLoginBonusDialog BingoDialog"
    )]
    [InlineData(2, "IGNDialog BaseDialog RegularLoginBonusDialog SpecialLoginBonusDialog BingoDialog")]
    public void A_new_week_and_any_other_day_begin_with_their_news_once(int daysFromWednesday, string popups)
    {
        using var game = TestGame.Start(player: "regular");
        FreshStart.SetDate(FreshStart.UsualDate.AddDays(daysFromWednesday));
        game.WaitFor("Button_ui_title_start").Tap();
        Assert.Equal(popups.Split(' '), ClosePopups(game).Distinct());
        Assert.Equal(DisplayMode.ROOM, Home.GetDisplayMode());

        game.ReloadHome();
        Assert.Empty(ClosePopups(game));
    }

    [Fact]
    public void A_player_who_has_risen_quickly_is_told_of_the_room_and_then_of_the_boosts()
    {
        using var game = TestGame.Start(player: "regular");
        game.WaitFor("Button_ui_title_start").Tap();
        game.WaitForScene("HomeMain");
        Common.Inst.Data.User.TutorialStep = 130;
        game.WaitForRoom(until: "info_unlock_0002(Clone)");
        game.WaitForText("もようがえが できるよ");
        Assert.Null(TestGame.Find("ButtonBuyCoin"));
        game.WaitFor("ButtonCenter").Tap();
        GuidedPlayer.FollowUntil(static () =>
            ShownTexts.Any(static text => text.Contains("おたすけアイテム とうじょう"))
        );
        game.WaitForRoom();
        Assert.Equal(150, Common.Inst.Data.User.TutorialStep);
        game.WaitFor("ButtonBuyCoin");

        Home.Start(Home.OpenReleaseDialog(LV_SYSTEM_RELEASE_NOTICE_EX_ITEM));
        game.WaitForText("スペシャル玉が でるよ");
        game.WaitFor("ButtonCenter").Tap();
    }

    static List<string> ClosePopups(TestGame game)
    {
        List<string> popups = [];
        game.WaitForScene("HomeMain");
        while (true)
        {
            FramesUntil(static () => Home.Initialized || Home.OpenDialogs.Count > 0);
            if (Home.Initialized)
                return popups;
            popups.Add(Home.OpenDialogs[0].Dialog!.GetType().Name);
            game.WaitFor(popups[^1] == nameof(IGNInterstitialBanner) ? "ButtonCloseBanner" : "ButtonCenter").Tap();
        }
    }
}
