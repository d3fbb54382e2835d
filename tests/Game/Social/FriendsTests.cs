using Xunit;

namespace Game.Tests;

/// <summary>Begging, invitations and gifts, with the simulated friends.</summary>
public sealed class FriendsTests : SocialTest
{
    [Fact]
    public void A_guest_links_an_account_to_beg_and_the_answers_arrive_in_the_box()
    {
        BeginWith();
        OpenBegging();
        Game.WaitForText("今のデータのまま");
        Tap("ButtonYes");
        Tap("ButtonOk");
        Game.GoHome();
        Assert.Equal(1000, Data.UserSecondCoin.Total);

        OpenBegging();
        var rows = NameRows<BegFriendItem>();
        Assert.Equal(Data.FriendDataList.Count, rows);
        Tap("Row0/ButtonBeg");
        Tap("ButtonNo");
        Assert.Empty(Game.Stored.Friends);
        for (var row = 0; row < 4; row++)
        {
            Tap($"Row{row}/ButtonBeg");
            Tap("ButtonYes");
            Game.WaitForText("ハートをおねだりしました！");
            TapCenter();
            TestGame.WaitForDialogs(2);
        }
        Assert.Equal(
            Data.FriendDataList.Take(4).Select(static friend => friend.MID),
            Analytics("GET_HELP", "L_FRN_MID")
        );
        CloseAll();

        FreshStart.SetDate(Time.Date.AddMinutes(3));
        OpenBox();
        TapRow("おねだりしたハートが届いたよ");
        Accept("ハートを受け取りました");
        Assert.Equal(1, Data.User.AP);
        AssertAsStored();
        CloseAll();

        // The shop offers begging only to a player without hearts.
        var footer = HomeManager.Inst!.FooterController;
        footer.Start(footer.OpenBegFriendDialog());
        NameRows<BegFriendItem>();
        Assert.StartsWith("236:", Game.Find<Label>("Row0/TextRestTime").Text);
        Assert.False(Game.Find<Button>("Row0/ButtonBeg").Interactable);
        FreshStart.SetDate(Time.Date.AddHours(4));
        Frame();
        Assert.True(Game.Find<Button>("Row0/ButtonBeg").Interactable);
        Assert.Null(TestGame.Find("RestTime"));
    }

    [Fact]
    public void A_returned_heart_brings_its_bonus_and_a_friends_request_a_heart_in_return()
    {
        BeginWith();
        var souta = Data.FriendDataList.Find(static friend => friend.Name == "そうた")!;
        WaitForReply(NetManager.Inst.Friend.SendHeart(souta.UserID, souta.MID));
        FreshStart.SetDate(Time.Date.AddMinutes(20));
        OpenBox();
        TapRow("そうたさんから\nハートが届いたよ\n(一時間以内ボーナス)");
        var bonus = TestGame.Tables.Presents.HeartBonus;
        Game.WaitForText($"x {bonus}");
        Game.WaitForText(
            $"{Game.Stored.Presents.Waiting.Find(present => present.Friend == souta.UserID)!.When.AddHours(1):HH:mm}まで"
        );
        Accept("ハートを受け取りました");
        Assert.Equal((1000 + bonus, 2), (Data.UserSecondCoin.Total, Data.User.AP));
        Assert.Equal([souta.MID], Analytics("RECEIVE_PRESENT", "L_FRN_MID"));
        CloseAll();

        FreshStart.StayUntil(Time.Date.AddHours(35));
        OpenBox();
        TapRow("ハートがなくなったみたい", "ButtonGive");
        Game.WaitForText("友だちにハートをあげますか？");
        Accept("お返しのハートを受け取りました");
        Assert.Equal(6, Data.User.AP);
        AssertAsStored();
    }

    [Fact]
    public void Some_invitations_earn_a_reward_and_a_refusal_leaves_the_question_open()
    {
        var tables = TestGame.Tables.Invitations;
        var first = tables.Milestones[0].Count;
        BeginWith();
        OpenInvitations();
        NameRows<InviteRow>();
        Refuse("Friend/invite");
        Tap("Row0/ButtonInvite");
        Tap("Window/ButtonInvite");
        CloseRefusal();
        TapCenter();
        TestGame.WaitForDialogs(1);
        Assert.Equal(AppDefine.DisplayMode.INVITE, Mode);

        for (var count = 1; count <= first; count++)
        {
            Assert.Null(TestGame.Find("ImageRewardClear"));
            Tap("Row0/ButtonInvite");
            Game.WaitForText("招待状");
            Tap("Window/ButtonInvite");
            Game.WaitForText($"× {tables.Coins}");
            Assert.Equal(count == first, TestGame.Find("ImageRewardEX") is not null);
            TapCenter();
            TestGame.WaitForDialogs(1);
            Game.WaitForText($"{count}人招待");
        }
        Game.WaitFor("Reward1/ImageRewardClear");
        Assert.Null(TestGame.Find("Reward2/ImageRewardClear"));
        Assert.Equal(tables.People.Length - first, NameRows<InviteRow>());
        Assert.Equal(first, Analytics("SEND_INVITE", "L_FRN_MID").Distinct().Count());
        AssertAsStored();

        var dialog = Scenes.Get<InviteDialog>()!;
        foreach (
            var (all, today, text) in (ValueTuple<int, int, string>[])
                [(1000, 0, "上限に達したよ"), (999, 50, "１日５０人まで"), (45, 49, "友だちがいません")]
        )
        {
            dialog.InitInviteCount(all, today);
            dialog.SetUserData([]);
            Game.WaitForText(text);
            TestGame.Pass(1);
        }
    }

    [Fact]
    public void The_gift_record_waits_for_an_account_and_then_lists_who_has_sent_one()
    {
        BeginWith();
        FreshStart.StayUntil(Time.Date.AddDays(1));
        WaitForReply(NetManager.Inst.Room.OpenMysteryGiftList());
        HomeManager.Inst!.HeaderController.Refresh();
        var gift = Assert.Single(Game.Stored.Gifts.Received);
        OpenRecord();
        Game.WaitForText("ログインすると\nギフトの記録が見られるよ");
        CloseAll();
        MigrationConfirmDialog.OfferToGuest(Common.Inst);
        Tap("ButtonYes");
        Tap("ButtonOk");
        Game.GoHome();

        OpenRecord();
        Game.WaitForText("2026/05/14 07:00:00");
        Game.WaitForText(Data.FriendDataList.Find(friend => friend.UserID == gift.Friend)!.Name);
        Assert.Null(TestGame.Find("NoRecordText"));
        Tap("RecieverToggle");
        Game.WaitFor("NoRecordText");
        Assert.Null(TestGame.Find("TextTime"));
        Tap("SenderToggle");
        Game.WaitFor("TextTime");
        Assert.Null(TestGame.Find("NoRecordText"));
    }

    /// <summary>Names the rows of the open list from "Row0" on, and counts them.</summary>
    int NameRows<T>()
        where T : Component
    {
        FramesUntil(static () => Scenes.Get<T>() is not null);
        var rows = Scenes.ListShown().FindAll(static thing => thing.Get<T>() is not null);
        foreach (var (index, row) in rows.Index())
            row.Name = $"Row{index}";
        return rows.Count;
    }

    void OpenBegging()
    {
        Tap("ButtonBuyAP");
        Tap("ButtonBeg");
    }

    void OpenInvitations()
    {
        Game.LinkAccount();
        Tap("ButtonPull");
        Tap("ButtonOk");
        Tap("ButtonInvite/Button");
    }

    void OpenRecord()
    {
        Tap("ButtonMenu");
        Tap("ButtonGift");
    }

    void CloseAll()
    {
        while (DialogManager.Inst.CurrentDialogNum is var open and > 0)
        {
            TapCenter();
            FramesUntil(() => DialogManager.Inst.CurrentDialogNum < open);
        }
        WaitForRoom();
    }
}
