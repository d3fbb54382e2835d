using Plexon;
using Xunit;

namespace Game.Tests;

public sealed class NoticeTests : PlatformTest
{
    [Fact]
    public void A_forced_update_stays_leads_to_the_store_and_lets_no_command_out()
    {
        Game.Announce(allowsEverybody: false, ("update", "later"), ("forceUpdate", "now"));
        StartSdk();
        var command = NetManager.Inst.Title.GetServerTime();
        FramesUntil(() => TestGame.Shown == "now");
        Game.WaitFor("ButtonOk").Tap();
        Game.WaitFor("ButtonOk").Tap();
        Frames(120);
        Assert.Equal(["https://store.example/", "https://store.example/"], Game.Pages);
        Assert.Equal("now", TestGame.Shown);
        Assert.True(NetManager.Inst.IsLoading);
        Assert.Equal(ResultCode.UNKNOWN, NetManager.Inst.PopResultCode(command));
    }

    [Fact]
    public void An_update_can_wait_and_maintenance_leads_to_the_title()
    {
        Game.Announce(allowsEverybody: false, ("maintenance", "closed"), ("update", "later"));
        var display = Display();
        FramesUntil(() => TestGame.Shown == "later");
        Game.WaitFor("ButtonNo").Tap();
        FramesUntil(() => TestGame.Shown == "closed");
        Game.WaitFor("ButtonOk").Tap();
        Assert.True(SceneChanger.Inst.IsLoading);
        Frames(10);
        Assert.False(display.HasEnded);
        Assert.Empty(Game.Pages);
    }

    [Fact]
    public void Who_may_play_during_maintenance_is_told_once_and_goes_on()
    {
        Game.Announce(allowsEverybody: true, ("maintenance", "closed"));
        StartSdk();
        var command = NetManager.Inst.Title.GetServerTime();
        FramesUntil(() => TestGame.Shown == "あなたはホワイトリストユーザーです");
        Game.WaitFor("ButtonOk").Tap();
        FramesUntil(() => !NetManager.Inst.IsLoading);
        Assert.Equal(ResultCode.SUCCESS, NetManager.Inst.PopResultCode(command));
        NetManager.Inst.Title.GetServerTime();
        FramesUntil(() => !NetManager.Inst.IsLoading);
        Assert.Null(TestGame.Shown);
    }

    [Fact]
    public void News_comes_one_after_the_other()
    {
        Game.Announce(allowsEverybody: false, ("system", "a"), ("page", "b"));
        var display = Display();
        FramesUntil(() => TestGame.Shown == "a");
        Assert.True(DorvNoticeApi.CreateApi().IsDorvNoticeDisplay);
        Game.WaitFor("ButtonYes").Tap();
        FramesUntil(() => TestGame.Shown == "b");
        Game.WaitFor("ButtonNo").Tap();
        FramesUntil(() => display.HasEnded);
        Assert.Equal(["https://news.example/a"], Game.Pages);
        Assert.False(DorvNoticeApi.CreateApi().IsDorvNoticeDisplay);
    }

    [Fact]
    public void An_impatient_finger_opens_the_page_of_a_notice_once()
    {
        Game.Announce(allowsEverybody: false, ("system", "a"));
        var display = Display();
        ShownObject.Touch(Game.WaitFor("ButtonYes").Tap());
        FramesUntil(() => display.HasEnded);
        Assert.Equal(["https://news.example/a"], Game.Pages);
    }

    [Fact]
    public void A_payload_that_lacks_its_notice_holds_nobody_up()
    {
        using var payload = new NotificationPayload();
        payload.setIsForceUpdate(true);
        Assert.False(InfoDisplayer.CreateDisplayer(payload)!.Display().MoveNext());
        Assert.Null(InfoDisplayer.CreateDisplayer(null));
    }

    [Fact]
    public void The_notice_board_gets_its_documents_and_banners()
    {
        FreshStart.SetDate(NoticeBoardTests.PosterDay);
        StartSdk();
        var notices = DorvInGameNoticeApi.CreateApi();
        string[] all = [];
        string[] campaigns = [];
        var banners = 0;
        notices.GetDocumentList(0, (_, list) => all = [.. list!.Select(static d => d.getDocumentId()!)]);
        notices.GetDocumentListWithCategories([IGNDocumentCategory.CategoryCampaign], (_, list) =>
            campaigns = [.. list!.Select(static d => d.getDocumentId()!)]
        );
        notices.GetBanners("popup", (_, list) => banners = list!.Count);
        FramesUntil(() => all.Length > 0 && campaigns.Length > 0 && banners > 0);
        Assert.Equal(["gacha"], campaigns);
        Assert.Superset(new HashSet<string>(["gacha", "friends", "event-grow"]), new HashSet<string>(all));
    }

    /// <summary>Shows what the platform says, as the title screen does.</summary>
    Routine Display()
    {
        StartSdk();
        InfoDisplayer? displayer = null;
        DorvNoticeApi.CreateApi().GetInfoDisplayer(isRequestToServer: true, (_, found) => displayer = found);
        FramesUntil(() => displayer is not null);
        return Common.Inst.Start(displayer!.Display());
    }
}
