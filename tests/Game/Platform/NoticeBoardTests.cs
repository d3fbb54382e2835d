using Xunit;

namespace Game.Tests;

public sealed class NoticeBoardTests
{
    /// <summary>The first day of a guest's stay.</summary>
    static readonly DateTime Monday = new(2026, 5, 18, 12, 0, 0);

    /// <summary>The day of the guest's poster.</summary>
    internal static readonly DateTime PosterDay = Monday.AddDays(3);

    static List<string> Entries =>
        [.. Scenes.ListShown().Select(static thing => thing.Get<NoticeButton>()?.Category).OfType<string>()];

    [Fact]
    public void The_tabs_filter_the_board_and_closing_a_notice_closes_both()
    {
        using var game = TestGame.Start(date: Monday);
        game.GoHomeUntil("TabAll/On");
        FramesUntil(static () => Entries.Count > 0);
        var all = Entries;
        Assert.Equal("0:00", Scenes.Get<NoticeButton>()!.Object.Need<Label>("TextDate").Text);

        game.WaitFor("TabOthers").Tap();
        Assert.Equal(all.Where(static category => category == "Others"), Entries);
        TapFirstEntry();
        game.WaitForText("つづきから");
        game.WaitFor("ButtonLeft").Tap();
        game.WaitFor("TabEvent").Tap();
        Assert.Equal(all.Where(static category => category == "Event"), Entries);
        TapFirstEntry();
        Assert.Equal(540, game.Find<Image>("ImageTitleBanner").Place.Size.X);
        game.WaitFor("ButtonCenter").Tap();

        FramesUntil(static () => HomeManager.Inst!.Initialized);
        Assert.Equal(AppDefine.DisplayMode.ROOM, HomeManager.Inst!.GetDisplayMode());
        Assert.Equal(1, HomeManager.Inst.FooterController.ButtonCenter.GetCurrentStackSize());
    }

    [Fact]
    public void Every_notice_has_a_page_that_can_be_shown()
    {
        using var game = TestGame.Start();
        game.GoHomeUntil("TabAll/On");
        FramesUntil(static () => Entries.Count > 0);
        while (Entries.Count > 0)
        {
            var entry = TapFirstEntry();
            FramesUntil(static () => Scenes.Get<IGNDetailDialog>() is { WebViewDialog.FinishedLoadHTML: true });
            TestGame.Pass(1);
            game.WaitFor("ButtonLeft").Tap();
            FramesUntil(static () => Scenes.Get<IGNDetailDialog>() is null);
            entry.Hide();
        }
    }

    [Fact]
    public void What_is_sent_away_for_the_day_comes_back_the_next_day()
    {
        using var game = TestGame.Start(date: PosterDay);
        Assert.Equal((1, true), Arrive(game, sendsAway: true));
        game.Restart();
        Assert.Equal((0, false), Arrive(game));
        FreshStart.SetDate(PosterDay.AddDays(1));
        game.Restart();
        Assert.Equal((0, true), Arrive(game));
        // The next guest comes after four weeks.
        FreshStart.SetDate(PosterDay.AddDays(28));
        game.Restart();
        Assert.Equal((1, true), Arrive(game));
    }

    [Theory]
    [InlineData("{")]
    [InlineData("""{"recordedTime":null,"noticeIDList":null}""")]
    public void Unreadable_settings_hide_no_banner(string saved)
    {
        using var game = TestGame.Start(date: PosterDay);
        game.WaitFor("Button_ui_title_start");
        Common.Inst.AppData.NotDisplayTodayBannerIDListJson = saved;
        Assert.Equal((1, true), Arrive(game));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_picture_that_does_not_come_stops_neither_home_nor_the_board(bool staysSilent)
    {
        using var game = TestGame.Start(date: Monday);
        Download.Line = new NoBanners(staysSilent);
        game.GoHomeUntil("EventNoticeButton(Clone)/TextTitle");
        game.WaitForText("こんしゅうは おとまりかい");
        game.WaitForRoom();
    }

    [Fact]
    public void Banners_can_also_come_as_dialogs()
    {
        using var game = TestGame.Start(date: PosterDay);
        game.GoHome();
        Common.Inst.ShowInformationThisStartup = true;
        var banners = HomeManager.Inst!.BannerManager;
        var display = banners.Start(banners.DisplayBanner(IGNBannerManager.BannerDisplayType.DIALOG, "popup"));
        game.Find<Image>("ImageBanner");
        game.WaitFor("ButtonCenter").Tap();
        FramesUntil(() => display.HasEnded);
    }

    [Theory]
    [InlineData("2016-08-16T09:05+09:00", "9:05")]
    [InlineData("2016-08-15T08:00+02:00", "8/15")]
    [InlineData("2016-08-15T08:01+02:00", "8:01")]
    [InlineData("2016-03-05T08:00+09:00", "3/05")]
    public void An_entry_shows_its_hour_for_a_day_in_any_time_zone(string open, string text) =>
        Assert.Equal(
            text,
            NoticeButton.FormatDate(DateTimeOffset.Parse(open), DateTimeOffset.Parse("2016-08-16T15:00+09:00"))
        );

    static SceneObject TapFirstEntry()
    {
        var entry = Scenes.ListShown().First(static thing => thing.Get<NoticeButton>() is not null);
        ShownObject.Tap(entry);
        return entry;
    }

    /// <summary>Goes home, and tells how many banners came and whether the board did.</summary>
    /// <param name="sendsAway">Ticks them off for the day.</param>
    static (int Banners, bool Board) Arrive(TestGame game, bool sendsAway = false)
    {
        game.WaitFor("Button_ui_title_start").Tap();
        for (var banners = 0; ; banners++)
        {
            FramesUntil(static () =>
                IsShown("ImageBanner") || IsShown("TabAll") || !Common.Inst.ShowInformationThisStartup
            );
            if (!IsShown("ImageBanner"))
                return (banners, LeaveBoard(game, sendsAway));
            if (sendsAway)
                game.WaitFor("NotToday").Tap();
            game.WaitFor("ButtonCloseBanner").Tap();
            FramesUntil(static () => !IsShown("ImageBanner"));
        }
    }

    static bool LeaveBoard(TestGame game, bool sendsAway)
    {
        var isThere = IsShown("TabAll");
        if (isThere && sendsAway)
            game.WaitFor("DisplayToggle").Tap();
        game.WaitForRoom();
        return isThere;
    }

    static bool IsShown(string name) => TestGame.Find(name) is not null;

    /// <summary>A line on which the banners' pictures are missing, or never answered.</summary>
    sealed class NoBanners(bool staysSilent) : DelegatingHandler(Download.Line)
    {
        protected override async Task<HttpResponseMessage> SendAsync(
            HttpRequestMessage request,
            CancellationToken cancel
        )
        {
            if (!request.RequestUri!.AbsolutePath.Contains("/banners/"))
                return await base.SendAsync(request, cancel);
            if (staysSilent)
                await Background.Idle(Task.Delay(Timeout.Infinite, cancel));
            return new HttpResponseMessage(System.Net.HttpStatusCode.NotFound);
        }
    }
}
