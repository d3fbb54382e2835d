using Server.Features;
using Xunit;

namespace Game.Tests;

public sealed class PresentBoxTests : SocialTest
{
    const int Sofa = 53012;

    [Fact]
    public void Things_are_received_one_by_one_until_the_box_is_empty()
    {
        BeginWith(
            Thing(ObjectType.Opal, amount: 5),
            Thing(ObjectType.Coin, amount: 1234),
            Thing(ObjectType.Heart, amount: 7),
            Thing(ObjectType.Item, 102, 2),
            Thing(ObjectType.Sweets, 2, 3),
            Thing(ObjectType.Furniture, Sofa),
            Thing(ObjectType.Furniture, Sofa)
        );
        OpenBox();
        Assert.Equal(AppDefine.DisplayMode.MAILBOX, Mode);
        TapRow("コイン");
        Game.WaitForText("× 1,234");
        Tap("ButtonNo");
        TestGame.WaitForDialogs(1);
        Assert.Equal(7, Game.Stored.Presents.Waiting.Count);

        var sofa = RowTexts[0].Split('\n')[1];
        foreach (var name in (string[])["コイン", "オパール", "ハート", "スイーツガチャチケット", "ケーキ", sofa])
        {
            TapRow(name);
            Accept($"{name}を受け取りました");
            AssertAsStored();
        }
        Assert.Equal((2234, 15, 7), (Data.UserSecondCoin.Total, Data.UserFirstCoin.Total, Data.User.AP));
        TapRow(sofa);
        Accept("のかわりに\nコインを受け取りました");
        var consolation = TestGame.Tables.Presents.Consolation;
        Assert.Equal(2234 + consolation, Data.UserSecondCoin.Total);
        AssertAsStored();

        Game.WaitFor("TextNoneMessage");
        Assert.Null(TestGame.Find("ButtonReceiveAll"));
        TapCenter();
        WaitForRoom();
        Assert.Equal(
            ["SC 1234", "FC 5", "AP 7", $"SC {consolation}"],
            Analytics("G_MISSION_REWARD", "L_TAG", "L_FMONEY_C")
        );
        Assert.Equal(["102 2", "2 3"], Analytics("ACHIEVE_MISSION", "L_ITEM", "L_ITEM_C"));
    }

    [Fact]
    public void Characters_are_introduced_and_a_twin_lets_the_leaders_skill_grow()
    {
        const int Guest = 1024;
        BeginWith(Thing(ObjectType.Character, Guest), Thing(ObjectType.Character, 1027));
        FreshStart.StayUntil(Time.Date.AddDays(1));
        WaitForReply(NetManager.Inst.Room.OpenMysteryGiftList());
        OpenBox();
        foreach (var row in (string[])["はりんご", "くるりん", "友だちギフトが届いたよ"])
        {
            TapRow(row);
            Tap("ButtonYes");
            FramesUntil(static () => Scenes.Get<GachaResultDialog>() is not null);
            TestGame.Pass(2);
            TapCenter();
            TestGame.WaitForDialogs(1);
            AssertAsStored();
        }

        Assert.Same(Data.GetCharacterData(1027), Data.MainCharacter);
        Assert.Equal(10, Data.MainCharacter!.SkillEXP);
        var god = Data.CharacterDataList[^1].ID;
        Assert.InRange(god, 1031, 1032);
        Assert.Equal(
            [$"CHANGE {Guest} ACHIEVE_MISSION", "REINFORCE 1027 REINFORCE_RESULT", $"CHANGE {god} FRIEND_PRESENT"],
            Analytics("\"CHARACTER\"", "L_TAG", "L_ITEM", "L_RSN")[^3..]
        );
    }

    [Fact]
    public void All_at_once_sums_up_a_long_list_and_leaves_what_needs_a_dialog_of_its_own()
    {
        BeginWith([
            Thing(ObjectType.Furniture, Sofa),
            .. Enumerable.Repeat(Thing(ObjectType.Coin, amount: 300), 40),
            Thing(ObjectType.Opal, amount: 3),
            Thing(ObjectType.Heart, amount: 2),
            Thing(ObjectType.Sweets, 1, 5),
            Thing(ObjectType.Item, 101, 2),
            Thing(ObjectType.Item, 203),
        ]);
        OpenBox();
        Tap("ButtonReceiveAll");
        Tap("ButtonYes");
        Game.WaitForText("プレゼントをまとめて\n受け取りました");
        Tap("ButtonOk");
        TestGame.WaitForDialogs(1);

        Assert.Equal((13000, 13, 2), (Data.UserSecondCoin.Total, Data.UserFirstCoin.Total, Data.User.AP));
        AssertAsStored();
        Assert.Single(RowTexts);
        Assert.Equal(
            ["AP 2", "FC 3", "SC 12000", "CHANGE 5", "CHANGE 2", "CHANGE 1"],
            Analytics("MAILBOX_IN_BULK", "L_TAG", "L_FMONEY_C", "L_ITEM_C")
        );

        Tap("ButtonReceiveAll");
        Tap("ButtonYes");
        Game.WaitForText("ひとつずつ受け取ってね");
    }

    [Fact]
    public void A_refusal_keeps_the_row_a_lost_reply_pays_once_and_a_present_that_has_gone_leads_to_the_title()
    {
        BeginWith(Thing(ObjectType.Opal), Thing(ObjectType.Coin, amount: 500));
        OpenBox();
        Refuse("Present/receive");
        TapRow("コイン");
        Tap("ButtonYes");
        CloseRefusal();
        Assert.Equal(2, RowTexts.Length);

        ExpectError("NetworkAccess failed");
        Game.LoseReplyOnce("Present/receive");
        TapRow("コイン");
        Accept("コインを受け取りました");
        Assert.Equal(1500, Data.UserSecondCoin.Total);
        AssertAsStored();

        // As if another window had taken it.
        WaitForReply(NetManager.Inst.Present.ReceiveAll(static (_, _) => { }));
        TapRow("オパール");
        Tap("ButtonYes");
        Game.WaitForText("プレゼントが見つかりません");
        Tap("ButtonClose");
        Game.WaitFor("Button_ui_title_start");
    }

    [Theory]
    [InlineData(
        3,
        11,
        "mid@known",
        "2026-05-13 11:01:00",
        "ながいなまえ..さんから\nハートが届いたよ\n(一時間以内ボーナス)"
    )]
    [InlineData(3, 11, "mid@known", "2026-05-13 11:00:00", "ながいなまえ..さんから\nハートが届いたよ")]
    [InlineData(3, 11, "mid@other", "no time", "UNKNOWNさんから\nハートが届いたよ")]
    [InlineData(3, 1, "mid@known", "", "mid@known")]
    [InlineData(8, 11, "", "", "ながいなまえ..さんのハートがなくなったみたい\nプレゼントしてあげよう")]
    [InlineData(10, 11, "mid@other", "", "友だちギフトが届いたよ")]
    [InlineData(11, 11, "mid@known", "", "ながいなまえ..さんに\nおねだりしたハートが届いたよ")]
    [InlineData(11, 11, "two\\nlines", "", "two\nlines")]
    public void A_row_names_its_sender(int type, int reason, string message, string time, string text)
    {
        BeginWith();
        OpenBox();
        Data.FriendDataList =
        [
            new()
            {
                UserID = 77,
                MID = "known",
                Name = "ながいなまえだ",
            },
        ];
        Data.ServerTime = new DateTime(2026, 5, 13, 12, 0, 0);
        DBResult row = new(
            new()
            {
                ["OBJECT_TYPE"] = type,
                ["OBJECT_ID"] = 77,
                ["REASON_TYPE"] = reason,
                ["MESSAGE"] = message,
                ["CTIME"] = time,
                ["BONUS_COIN"] = 50,
            }
        );
        Scenes.Get<PresentDialog>()!.InitButtons([new PresentData().SetData(row)]);
        TestGame.Pass(1);
        Assert.Equal([text], RowTexts);
    }
}
