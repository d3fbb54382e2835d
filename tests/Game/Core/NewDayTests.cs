using Xunit;
using static Lumo.AppDefine;

namespace Game.Tests;

/// <summary>The player puts the game away with something open, and comes back on another day.</summary>
public sealed class NewDayTests : IDisposable
{
    /// <summary>What may lie open, each with coins that aren't on the balance just then.</summary>
    static readonly Dictionary<string, Action<TestGame>> Screens = new()
    {
        ["a setup with a boost"] = static game =>
        {
            game.WaitFor("ButtonCenter").Tap();
            game.WaitFor("ButtonMinusPieceType").Tap();
        },
        ["a result that counts"] = static game =>
        {
            ComeFromPlay(game);
            game.WaitFor("TotalScore");
        },
        ["a result that is about to open"] = ComeFromPlay,
    };

    readonly TestGame _game = TestGame.Start(player: "regular");

    public NewDayTests() => _game.GoHome();

    static int Coins => Common.Inst.Data.UserSecondCoin.Total;

    public static TheoryData<string> ScreenNames => [.. Screens.Keys];

    public void Dispose() => _game.Dispose();

    [Theory]
    [MemberData(nameof(ScreenNames))]
    public void The_balance_is_whole_again_whatever_was_open(string screen)
    {
        Screens[screen](_game);
        FramesUntil(() => Coins < _game.Stored.Coins.Total);

        ComeBackTomorrow();

        _game.WaitForRoom();
        _game.AssertInRoom();
    }

    [Fact]
    public void Coins_of_which_the_end_of_a_scene_cut_off_the_news_show_with_the_next()
    {
        _game.Prepare(new() { WasHomeToday = true, Coins = Coins + 300 });
        _game.ReloadHome();
        _game.WaitForRoom();
        _game.AssertInRoom();
    }

    [Fact]
    public void A_switch_that_was_changed_in_the_open_settings_is_stored()
    {
        var before = _game.Stored.AllowsNotices;
        _game.WaitFor("ButtonMenu").Tap();
        _game.WaitFor("ButtonSetting").Tap();
        _game.WaitFor("ButtonDorvNotice").Tap();

        ComeBackTomorrow();

        Assert.Equal(!before, _game.Stored.AllowsNotices);
    }

    [Fact]
    public void Settings_whose_saving_finds_the_game_out_of_date_lead_to_the_title()
    {
        _game.WaitFor("ButtonMenu").Tap();
        _game.WaitFor("ButtonSetting").Tap();
        _game.WaitFor("ButtonDorvNotice").Tap();
        _game.RefuseOnce("Home/setEnableDorvNotice", (int)ResultCode.MASTER_DATA_VERSION_UP);
        _game.Visited.Clear();

        PutAwayUntilTomorrow();
        _game.WaitFor("PanelDialog/ButtonClose").Tap();
        FramesUntil(() => _game.Visited.Count == 2);
        Assert.Equal(SceneName.Title, _game.Visited[1]);
    }

    [Fact]
    public void A_window_that_stays_in_front_overnight_gets_the_new_days_bonus_too()
    {
        var home = HomeManager.Inst!;
        _game.WaitFor("ButtonMenu").Tap();
        _game.WaitFor("ButtonSetting").Tap();
        FreshStart.SetDate(Time.Date.AddDays(1));
        // The room sends commands by itself, also at night.
        NetManager.Inst.Title.GetServerTime();
        FramesUntil(static () => Common.Inst.Data.ServerTime.Date == Time.Date.Date);
        _game.WaitFor("ButtonDorvNotice").Tap();
        FramesUntil(() => !home.Exists());
        _game.WaitForRoom();
        Assert.Equal(DateOnly.FromDateTime(Time.Date), _game.Stored.Logins.Last);
    }

    [Fact]
    public void A_window_that_was_put_away_while_home_was_loading_gets_the_new_days_bonus_too()
    {
        _game.ReloadHome();
        using (new HeldReplies())
        {
            FramesUntil(static () => NetManager.Inst.IsLoading);
            Frames(5);
            PutAwayUntilTomorrow();
        }
        Input.Move(new(300, 1100));
        FramesUntil(() => _game.Stored.Logins.Last == DateOnly.FromDateTime(Time.Date));
        _game.WaitForRoom();
    }

    [Fact]
    public void A_result_after_midnight_stays_while_the_window_is_put_away_for_a_moment()
    {
        FreshStart.SetDate(Time.Date.AddDays(1));
        NetManager.Inst.Title.GetServerTime();
        FramesUntil(static () => Common.Inst.Data.ServerTime.Date == Time.Date.Date);
        ComeFromPlay(_game);
        _game.WaitFor("TotalScore");
        var home = HomeManager.Inst!;
        Runtime.Pause();
        Frames(1);
        Runtime.Pause(paused: false);
        TestGame.Pass(3);
        Assert.True(home.Exists());
    }

    internal static void ComeBackTomorrow()
    {
        var home = HomeManager.Inst!;
        PutAwayUntilTomorrow();
        FramesUntil(() => !home.Exists());
    }

    static void PutAwayUntilTomorrow()
    {
        Runtime.Pause();
        FreshStart.SetDate(Time.Date.AddDays(1));
        Frames(1);
        Runtime.Pause(paused: false);
    }

    /// <summary>The server has booked the play's coins by then; home adds them before the player's eyes.</summary>
    static void ComeFromPlay(TestGame game)
    {
        var coins = game.Stored.Coins.Total;
        var play = new PuzzleEndData
        {
            UserGrowth = new()
            {
                Score = 284_530,
                Before = new() { Coin = coins - 539, LV = 20 },
                After = new() { Coin = coins, LV = 20 },
            },
        };
        Dictionary<string, object?> arrival = new() { ["mode"] = DisplayMode.PUZZLE_RESULT, ["endData"] = play };
        var room = HomeManager.Inst!;
        SceneChanger.Inst.Begin(SceneName.Home, arrival, 0, isForce: true);
        FramesUntil(() => !room.Exists() && !SceneChanger.Inst.IsLoading);
    }
}
