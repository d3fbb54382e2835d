using Server.Features;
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

    /// <summary>The board's calendar is the server's: an event a week, and a pickup box in the second half of four.</summary>
    [Theory]
    [InlineData("2026-05-17", "event-boss pickup", "")]
    [InlineData("2026-05-18", "event-grow", "")]
    [InlineData("2026-05-21", "event-grow", "poster-grow")]
    [InlineData("2026-05-28", "event-map", "poster-map")]
    [InlineData("2026-06-04", "event-gauge pickup", "poster-gauge-2")]
    [InlineData("2026-06-11", "event-boss pickup", "poster-boss")]
    public void News_are_out_when_they_happen_and_pictured_on_Thursday(string day, string news, string picture)
    {
        var weekly = WeeklyEvent.At(_world.Now = DateTime.Parse(day).AddHours(12));
        Assert.StartsWith($"event-{weekly.Kind}", news, StringComparison.OrdinalIgnoreCase);

        var documents = GetDocuments();
        var ids = documents.ConvertAll(static one => one.getDocumentId()!);
        Assert.Equal(news.Split(' '), ids.Where(static id => id.StartsWith("event-") || id == "pickup").Order());
        var openings = documents.ConvertAll(DateOf);
        Assert.Equal(weekly.Start, openings[ids.FindIndex(static id => id.StartsWith("event-"))].Date);
        Assert.Equal(openings.OrderDescending(), openings);
        Assert.InRange(_world.Now - openings[^1], TimeSpan.Zero, TimeSpan.FromDays(42));
        Assert.All(documents, static one => Assert.Contains("<p>", one.getContent()));

        Assert.Equal(picture, string.Join(' ', GetBanners("popup")));
        Assert.Empty(GetBanners("nowhere"));
    }

    [Fact]
    public void News_are_out_from_their_first_minute()
    {
        _world.Now = new(2026, 5, 18, 0, 10, 0);
        var newest = GetDocuments()[0];
        Assert.Equal("event-grow", newest.getDocumentId());
        Assert.Equal(_world.Now.Date, DateOf(newest));
    }

    [Fact]
    public void Only_a_newcomer_is_welcomed_and_sees_no_picture_that_day()
    {
        _world.Now = new(2026, 5, 21, 20, 0, 0);
        _world.SignIn();
        Assert.Empty(GetBanners("popup"));
        Assert.Equal("welcome", GetDocuments()[0].getDocumentId());

        _world.Now = new(2026, 5, 28, 8, 0, 0);
        Assert.Equal(["poster-map"], GetBanners("popup"));
        Assert.DoesNotContain(GetDocuments(), static one => one.getDocumentId() == "welcome");
    }

    /// <summary>As the player's clock tells it, wherever that is.</summary>
    static DateTime DateOf(IGNDocumentContent document) =>
        DateTimeOffset.FromUnixTimeMilliseconds(document.getOpen()).LocalDateTime;

    List<IGNDocumentContent> GetDocuments() =>
        _world.Ask<List<IGNDocumentContent>>(answer =>
            Board.getDocumentList(0, (_, page, _) =>
                answer([.. page!.getDocumentList().Select(one => new IGNDocumentContent(one))])
            )
        )!;

    List<string> GetBanners(string view) =>
        _world.Ask<List<string>>(answer =>
            Board.getBanners(view, (_, list, _) =>
                answer([.. list!.Select(one => Path.GetFileName(one.getContentUrl()!))])
            )
        )!;

    NotificationPayload Ask(params QZNoticeServiceType[] kinds) =>
        _world.Ask<NotificationPayload?>(answer =>
        {
            if (kinds.Length == 0)
                Notices.getNotice(isRequestToServer: true, (_, payload, _) => answer(payload));
            else
                Notices.getNotice(isRequestToServer: true, kinds, (_, payload, _) => answer(payload));
        })!;
}
