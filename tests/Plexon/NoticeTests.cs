using Xunit;

namespace Plexon.Tests;

public sealed class NoticeTests : IAsyncLifetime
{
    TestWorld _world = null!;

    static QZNoticeService Notices => ServiceManager.getInstance()!.getService<QZNoticeService>()!;

    static InGameNoticeService Board => ServiceManager.getInstance()!.getService<InGameNoticeService>()!;

    string NoticeFile => Path.Combine(_world.Folder, "notices.json");

    public async ValueTask InitializeAsync()
    {
        _world = await TestWorld.Start();
        _world.StartSdk();
    }

    public ValueTask DisposeAsync() => _world.DisposeAsync();

    [Theory]
    [InlineData("forceUpdate", true, false)]
    [InlineData("maintenance", false, true)]
    [InlineData("update", false, false)]
    [InlineData("system", false, false)]
    public void A_notice_shows_as_soon_as_the_file_says_so(string kind, bool isForceUpdate, bool isMaintenance)
    {
        Assert.Equal(0, Ask().getNotificationInfoList().Count);
        var lines = File.ReadAllText(NoticeFile).Split("\"id\"");
        for (var i = 0; i < lines.Length; i++)
            if (lines[i].Contains($"\"{kind}\""))
                lines[i] = lines[i].Replace("\"shown\": false", "\"shown\": true");
        File.WriteAllText(NoticeFile, string.Join("\"id\"", lines));

        var payload = Ask();
        Assert.Equal((isForceUpdate, isMaintenance), (payload.getIsForceUpdate(), payload.getIsMaintenance()));
        Assert.StartsWith("https://", payload.getAppInfo().getMarketAppLink());
        var notice = Assert.Single(payload.getNotificationInfoList());
        Assert.Equal(kind, $"{notice.getType()}"["Type".Length..], ignoreCase: true);
        Assert.NotEmpty(notice.getTitle() + notice.getContent());
        Assert.Empty(Ask(QZNoticeServiceType.QZNoticePage).getNotificationInfoList());

        Notices.markNotificationRead(notice.getNoticeId());
        Assert.Empty(Ask().getNotificationInfoList());
    }

    [Theory]
    [InlineData("""{ "allowList": [""")]
    [InlineData("""{ "notices": [{ "shown": true, "title": "kind?", "content": "" }] }""")]
    [InlineData("null")]
    public void A_mistake_in_the_file_is_named_and_changes_nothing(string mistake)
    {
        File.WriteAllText(NoticeFile, """{ "allowList": ["*"] }""");
        Assert.True(Notices.isWhiteListUser());
        File.WriteAllText(NoticeFile, mistake);
        Assert.True(Notices.isWhiteListUser());
        Assert.Contains(NoticeFile, Assert.Single(_world.Troubles));
    }

    [Fact]
    public void Boards_show_the_platform_s_texts_and_nothing_else()
    {
        Notices.showBoard(QZNoticeServiceBoardCategory.QZNoticeBoardHelp, "", "HELP");
        Notices.showBoard(QZNoticeServiceBoardCategory.QZNoticeBoardTerms, "../notices", "?");
        Assert.Equal(["HELP", "?"], _world.Player.Boards.Select(board => board.Title));
        Assert.Contains("パズル", _world.Player.Boards[0].Html);
        Assert.Contains("準備中", _world.Player.Boards[1].Html);
    }

    [Fact]
    public void The_notice_board_has_documents_by_category_and_banners_by_view()
    {
        // Documents show from their opening day on.
        _world.Now = new DateTime(2026, 5, 1);
        var campaign = _world.Ask<List<(string?, string?)>>(answer =>
            Board.getDocumentList(0, [IGNDocumentCategory.CategoryCampaign], (_, page, _) =>
                answer([
                    .. page!.getDocumentList().Select(one => (one.getDocumentCategory(), one.getBannerImageUrl1())),
                ])
            )
        );
        var banners = $"http://127.0.0.1:{_world.Server.Port}/pictures/banners";
        Assert.Equal([("Campaign", $"{banners}/gacha"), ("Campaign", $"{banners}/pickup")], campaign);

        var all = _world.Ask<IGNDocumentList?>(answer => Board.getDocumentList(0, (_, page, _) => answer(page)))!;
        var opened = all.getDocumentList().Select(one => one.getOpen()).ToList();
        Assert.Equal(opened.OrderDescending(), opened);
        Assert.All(all.getDocumentList(), one => Assert.Contains("<p>", one.getContent()));

        var popups = _world.Ask<int>(answer => Board.getBanners("popup", (_, list, _) => answer(list!.Count)));
        var others = _world.Ask<int>(answer => Board.getBanners("nowhere", (_, list, _) => answer(list!.Count)));
        Assert.Equal((2, 0), (popups, others));
    }

    NotificationPayload Ask(params QZNoticeServiceType[] kinds) =>
        _world.Ask<NotificationPayload?>(answer =>
        {
            if (kinds.Length == 0)
                Notices.getNotice(isRequestToServer: true, (_, payload, _) => answer(payload));
            else
                Notices.getNotice(isRequestToServer: true, kinds, (_, payload, _) => answer(payload));
        })!;
}
