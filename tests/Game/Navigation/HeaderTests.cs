using Xunit;
using static Lumo.AppDefine;

namespace Game.Tests;

public sealed class HeaderTests : IDisposable
{
    readonly TestGame _game = TestGame.Start(player: "regular");

    public HeaderTests() => _game.GoHome();

    static HeaderController Header => HomeManager.Inst!.HeaderController;
    static DataAdapter Data => Common.Inst.Data;

    /// <summary>How many hearts can be seen.</summary>
    static int RedHearts =>
        Header.Object.GetAll<HeaderHeart>().Count(static h => h.Object.Need<Image>("Red").Color.A > 0);

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(3, 1.5f, 0.6f, 4, "15:00")]
    [InlineData(3, 1.5f, 2000, 5, "00:00")]
    [InlineData(0, 100, 1300, 2, "10:00")]
    [InlineData(2, 60.4f, 0.5f, 2, "00:59")]
    [InlineData(5, 1.5f, 0.6f, 5, "00:00")]
    [InlineData(7, 0, 1000, 7, "＋2")]
    public void Hearts_come_back_up_to_five(int hearts, float rest, float seconds, int heartsAfter, string text)
    {
        (Data.User.AP, Data.User.APRecoverRestTime) = (hearts, rest);
        Header.Refresh();
        Header.Regenerate(seconds);
        Assert.Equal((heartsAfter, text), (Data.User.AP, Header.Object.Need<Label>("TextAP").Text));
        TestGame.Pass(0.6f);
        Assert.Equal(Math.Min(heartsAfter, 5), RedHearts);
    }

    [Fact]
    public void Hearts_come_back_while_the_time_of_the_room_stands_still_and_the_bar_is_hidden()
    {
        Data.User.APRecoverRestTime = 3;
        Header.Refresh();
        HomeManager.Inst!.ChangeDisplayMode(DisplayMode.FURNITURE);
        Time.Scale = 0;
        TestGame.Pass(3);
        HomeManager.Inst.ChangeDisplayMode(DisplayMode.ROOM);
        TestGame.Pass(0.2f);
        Assert.Equal(4, RedHearts);
    }

    [Fact]
    public void Hearts_come_back_while_the_window_is_minimised()
    {
        (Data.User.AP, Data.User.APRecoverRestTime) = (0, 600);
        Runtime.Pause();
        FreshStart.SetDate(Time.Date.AddMinutes(30));
        Runtime.Pause(paused: false);
        TestGame.Pass(1);
        Assert.Equal(2, RedHearts);
    }

    [Fact]
    public void A_running_countdown_gives_way_to_the_one_that_the_server_tells()
    {
        Data.User.APRecoverRestTime = 5000;
        Header.Refresh();
        var call = ServerCall.Send(NetManager.Inst.Home.GetUserData());
        FramesUntil(() => call.IsOver);
        TestGame.Pass(0.1f);
        Assert.InRange(Data.User.APRecoverRestTime, 0, 900);
    }

    [Theory]
    [InlineData(1, 0, 0)]
    [InlineData(5, 4, 4)]
    [InlineData(6, 5, 5)]
    public void A_heart_is_spent(int hearts, int heartsAfter, int seen)
    {
        Data.User.AP = hearts;
        Header.Refresh();
        TestGame.Pass(1);
        Header.UseAP();
        TestGame.Pass(1);
        Assert.Equal((heartsAfter, seen), (Data.User.AP, RedHearts));
    }

    [Fact]
    public void The_totals_count_their_way_to_what_fits()
    {
        (Data.UserSecondCoin.Total, Data.UserFirstCoin.Total) = (99_999_999, 123_456);
        Header.Refresh();
        TestGame.Pass(0.25f);
        Assert.InRange(int.Parse(_game.TextOf("TextCoin").Replace(",", "")), 40_000_000, 60_000_000);
        TestGame.Pass(0.3f);
        Assert.Equal(("99,999,999", "99,999"), (_game.TextOf("TextCoin"), _game.TextOf("TextOpal")));
        TestGame.Pass(1);
    }

    [Theory]
    [InlineData(0, null)]
    [InlineData(99, "99")]
    [InlineData(100, "99+")]
    public void The_badge_counts_the_presents(int presents, string? text)
    {
        Data.User.MailNum = presents;
        Header.UpdateMailNum();
        TestGame.Pass(0.5f);
        Assert.Equal(text, TestGame.Find("TextMailNum")?.Need<Label>().Text);
    }

    [Theory]
    [InlineData(DisplayMode.RANKING, "TextCoin ButtonBuyCoin ButtonMenu ButtonPresent")]
    [InlineData(DisplayMode.SHOP, "TextCoin ButtonMenu")]
    [InlineData(DisplayMode.GIFTS, "TextCoin")]
    [InlineData(DisplayMode.FURNITURE, "")]
    [InlineData(DisplayMode.FRIEND_ROOM, "TextCoin ButtonBuyCoin ButtonMenu ButtonPresent ButtonBingo")]
    public void Each_mode_shows_its_share_of_the_bars(DisplayMode mode, string shown)
    {
        string[] parts = ["TextCoin", "ButtonBuyCoin", "ButtonMenu", "ButtonPresent", "ButtonBingo", "ButtonFurniture"];
        Assert.Equal(shown, ShownIn(mode));
        Assert.Equal(string.Join(' ', parts), ShownIn(DisplayMode.ROOM));

        string ShownIn(DisplayMode mode)
        {
            HomeManager.Inst!.ChangeDisplayMode(mode);
            TestGame.Pass(0.2f);
            return string.Join(' ', parts.Where(static part => TestGame.Find(part) is not null));
        }
    }

    [Theory]
    [InlineData(DisplayMode.PUZZLE_SETUP, 1000)]
    [InlineData(DisplayMode.EVENT_GAUGE, 0)]
    public void The_level_lies_before_every_dialog_and_the_balances_behind_some(DisplayMode mode, int balances)
    {
        HomeManager.Inst!.ChangeDisplayMode(mode);
        TestGame.Pass(0.2f);
        string[] parts = ["UserLV", "UserAP", "UserCoin", "UserOpal"];
        Assert.Equal(
            [1000, balances, balances, balances],
            parts.Select(static part => Header.Object.Need<SortOrderController>(part).SortOrder)
        );
    }
}
