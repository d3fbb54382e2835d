using Xunit;

namespace Game.Tests;

public sealed class DrawTests
{
    const int SweetTicket = AppDefine.TICKET_ID_SWEETS_GACHA;

    static DataAdapter Data => Common.Inst.Data;
    static Server.Features.Gacha Gacha => TestGame.Tables.Gacha;

    [Fact]
    public void The_first_ticket_brings_a_new_face_who_can_lead_at_once()
    {
        using var game = Enter("beginner");
        var tickets = game.Stored.Items[SweetTicket];
        Assert.Equal($"{tickets}", game.TextOf("ButtonGacha/Amount"));
        game.WaitFor("ButtonGacha").Tap();
        game.WaitForText("スイーツガチャ券を使用しますか?");
        game.WaitFor("ButtonYes").Tap();
        game.WaitFor("GoOnHint");
        TestGame.Pass(10);
        var drawn = game.Stored.Characters[^1].Id;
        Assert.Equal(drawn, Scenes.Need("CharacterRoot").GetInChildren<CharacterController>()?.CharacterID);

        var result = game.SkipToResult();
        Assert.Equal((drawn, "ui_gacha_new"), (result.Sheet.Stand.Character!.CharacterID, result.Call.Sprite!.Name));
        Leave(game, "ButtonLeft", isFirstDraw: true);
        TestGame.WaitForDialogs(0);
        Assert.Equal(tickets > 1 ? $"{tickets - 1}" : $"{Gacha.Boxes[0].Cost:N0}", game.TextOf("ButtonGacha/Amount"));
        Assert.Equal(
            (4, TestGame.Tables.NewAccount.Coins, tickets - 1),
            (Data.CharacterDataList.Count, game.Stored.Coins.Total, game.Stored.Items[SweetTicket])
        );

        game.WaitFor("ButtonCenter").Tap();
        game.WaitForRoom();
        LivingRoom.CheckResidents();
        game.OpenList();
        game.OpenDetail(drawn);
        game.WaitFor("ButtonSetMain").Tap();
        FramesUntil(() => Data.MainCharacter!.ID == drawn);
    }

    [Fact]
    public void Drawing_again_and_again_meets_twins_whose_skill_grows_and_ends_with_the_box()
    {
        var box = Gacha.Pickups[0];
        var copies = box.Copies.Values.Sum();
        using var game = TestGame.Start();
        game.Prepare(new() { WasHomeToday = true, Coins = copies * box.Cost });
        game.GoHome();
        game.EnterGacha();
        var tickets = game.Stored.Items.GetValueOrDefault(box.Ticket);
        game.WaitFor("ButtonSwitchL").Tap();
        game.WaitFor("ButtonGacha").Tap();
        var twins = 0;
        for (var draws = 0; draws < copies; draws++)
        {
            var owned = Data.CharacterDataList.Count;
            var result = game.DrawAndSkip();
            if (Data.CharacterDataList.Count == owned && twins++ == 0)
            {
                Assert.Equal("1/5", result.Sheet.Skill.Growth.TextLV!.Text);
                FramesUntil(() => result.Sheet.Skill.Growth.IsDone);
                // A twin brings 10.
                var grows = TestGame.Tables.Levels.Skill[1] <= 10;
                Assert.Equal(grows ? "<color=#ff0000ff>2</color>/5" : "1/5", result.Sheet.Skill.Growth.TextLV.Text);
            }
            Leave(game, "ButtonCenter", isFirstDraw: draws == 0);
        }

        game.WaitForText("フルコンプリートおめでとう！");
        Assert.Equal(copies - box.Copies.Keys.Except([1027, 1001]).Count(), twins);
        Assert.Equal($"{tickets * box.Cost:N0}", game.TextOf("Purse/TextCoin"));
        Assert.Equal(
            game.Stored.Characters.Select(c => (c.Id, c.SkillExp)),
            Data.CharacterDataList.Select(c => (c.ID, c.SkillEXP))
        );
    }

    [Fact]
    public void What_has_been_begun_of_a_skills_next_percent_counts_when_it_is_introduced()
    {
        using var game = TestGame.Start();
        game.GoHome();
        var introduced = new GachaResultData { LotCharacterList = [Data.MainCharacter!] };
        new HomeDialog().Open<GachaResultDialog>(GachaResultDialog.PATH, result => result.SetResultData(introduced));
        game.WaitFor("ButtonChangeInfo");
        foreach (var (rate, text) in ((float, string)[])[(0, "0％"), (0.15f, "15％"), (0.421f, "43％")])
        {
            (Data.MainCharacter!.SkillLV, Data.MainCharacter.SkillEXPRate) = (3, rate);
            Scenes.Get<GachaResultDialog>()!.SetResultData(introduced);
            Assert.Equal(text, game.TextOf("TextPercent"));
        }
        // From 34 to 44, on the way from 30 to 60.
        Data.MainCharacter!.SkillEXP = 44;
        var twin = Scenes.Get<GachaResultDialog>()!;
        twin.SetResultData(introduced);
        Assert.Equal("14％", game.TextOf("TextPercent"));
        FramesUntil(() => twin.Sheet.Skill.Growth.IsDone);
        Assert.Equal("47％", game.TextOf("TextPercent"));
    }

    [Fact]
    public void Who_has_too_few_coins_buys_more_in_a_shop_that_the_footer_closes()
    {
        using var game = TestGame.Start();
        game.Prepare(new() { WasHomeToday = true, Coins = Gacha.Boxes[1].Cost - 1 });
        game.GoHome();
        game.EnterGacha();
        game.WaitFor("ButtonSwitchR").Tap();
        game.WaitFor("ButtonGacha").Tap();
        game.WaitFor("ButtonYes").Tap();
        game.WaitForText("コインが不足しています\nコインを購入しますか？");
        game.WaitFor("ButtonYes").Tap();
        game.WaitFor("Row1/ButtonBuy").Tap();
        Assert.Null(TestGame.Find("ButtonClose"));
        game.WaitFor("ButtonYes").Tap();
        game.WaitFor("ButtonOk").Tap();
        game.CloseDialog<ShopSecondDialog>();

        Assert.Equal($"{game.Stored.Coins.Total:#,0}", game.TextOf("Purse/TextCoin"));
        game.WaitFor("ButtonGacha").Tap();
        game.DrawAndSkip();
        Assert.Equal(3, game.Stored.Characters.Count);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_lost_reply_or_a_kill_during_the_animation_gives_and_costs_once(bool losesReply)
    {
        using var game = Enter("saver");
        game.WaitFor("ButtonSwitchR").Tap();
        game.WaitFor("ButtonGacha").Tap();
        if (losesReply)
        {
            AllowError("NetworkAccess failed");
            game.LoseReplyOnce("Gacha/lottery");
            game.WaitFor("ButtonYes").Tap();
            game.WaitFor("PanelDialog/ButtonClose").Tap();
            game.SkipToResult();
        }
        else
        {
            ShownObject.Touch(game.WaitFor("ButtonYes").Tap());
            game.WaitFor("Capsule");
            game.Restart();
            game.GoHome();
        }

        var coins = 250_000 - Gacha.Boxes[1].Cost;
        Assert.Equal((3, coins), (game.Stored.Characters.Count, game.Stored.Coins.Total));
        Assert.Equal((3, coins), (Data.CharacterDataList.Count, Data.UserSecondCoin.Total));
    }

    [Fact]
    public void A_pickup_box_that_closes_under_the_players_eyes_sends_them_home_and_is_gone()
    {
        using var game = Enter("saver", date: new(2026, 5, 17, 23, 50, 0));
        game.WaitFor("ButtonSwitchL").Tap();
        game.WaitFor("ButtonGacha").Tap();
        FreshStart.SetDate(new(2026, 5, 18, 0, 1, 0));
        game.WaitFor("ButtonYes").Tap();
        game.WaitForText("現在開催していません");
        game.WaitFor("PanelDialog/ButtonClose").Tap();
        game.WaitForRoom();
        // The new day's gift may open before a finger gets to the footer.
        Common.Inst.Start(HomeManager.Inst!.FooterController.OpenGachaDialog());
        game.WaitForScene("GachaTop");

        Assert.False(game.Find<Button>("ButtonSwitchL").Interactable);
        Assert.Equal(250_000, game.Stored.Coins.Total);
    }

    [Fact]
    public void In_the_tutorial_a_draw_moves_the_step_on_and_its_result_leads_only_back()
    {
        using var game = Enter("beginner");
        PutAtStep(game, 100);
        game.WaitFor("ButtonGacha").Tap();
        game.DrawAndSkip();
        // A quick tap reaches the button as the result closes.
        GachaManager.Inst!.OnGachaButton();
        TestGame.Pass(2);

        Assert.Equal((110, 110), (Data.User.TutorialStep, game.Stored.TutorialStep));
        Assert.Equal(1, DialogManager.Inst.CurrentDialogNum);
        Assert.Null(ShownObject.PointToTouch(GachaManager.Inst!.ButtonCenter.Object));
    }

    [Fact]
    public void A_draw_that_cant_be_skipped_plays_over_home_and_ends_by_itself()
    {
        using var game = TestGame.Start("beginner");
        game.GoHome();
        var result = new GachaResultData { LotCharacterList = [Data.MainCharacter!] };
        RoomController.Inst!.OnGachaAnimeStart();
        var draw = Common.Inst.Start(
            GachaAnimationManager.Play(GachaType.GACHA_TYPE_SWEET, result, isCanNotSkip: true)
        );
        game.WaitFor("Capsule");
        Assert.Null(ShownObject.PointToTouch(HomeManager.Inst!.FooterController.ButtonCenter.Object));
        ShownObject.Touch(new(360, 100));
        game.WaitFor("CharacterRoot/sweets");
        Assert.Null(TestGame.Find("CharacterRoot/Shadow"));
        FramesUntil(() => draw.HasEnded);

        Assert.Equal(
            ["HomeMain"],
            Scenes.Loaded.Select(static scene => scene.Name).Intersect(["HomeMain", "GachaAnime"])
        );
    }

    [Theory]
    [InlineData(2, "")]
    [InlineData(5.3f, "")]
    [InlineData(6.5f, AppDefine.SE.GACHA_04)]
    public void Going_on_ends_the_machines_noise_but_not_the_fanfare(float seconds, string heard)
    {
        using var game = TestGame.Start("beginner");
        game.GoHome();
        var result = new GachaResultData { LotCharacterList = [Data.MainCharacter!] };
        var draw = Common.Inst.Start(
            GachaAnimationManager.Play(GachaType.GACHA_TYPE_SWEET, result, isCanNotSkip: false)
        );
        game.WaitFor("EggGachaRoot");
        TestGame.Pass(seconds);
        game.WaitFor("CanvasSkip/Skip").Tap();
        FramesUntil(() => draw.HasEnded);

        // The room's voices go on.
        var playing = SoundManager.Inst.Object.GetAll<SoundPlayer>().Skip(1).Where(static player => player.IsPlaying);
        var effects = playing.Select(static player => player.Clip!.Name).Where(static name => name.StartsWith("se_"));
        Assert.Equal(heard, string.Join(" ", effects));
    }

    [Theory]
    [InlineData("1:2 2:1 3:1 4:1 5:1 6:0", "1 2 3 4 5")]
    [InlineData("1:1 2:1 3:1 4:1 5:0 6:0 7:0 8:0", "1 5 6 7 8")]
    [InlineData("1:0 2:1 3:0 4:0 5:0", "1 1 3 4 5")]
    [InlineData("1:1 2:1 3:1 4:1 5:0", "1 2 3 4 5")]
    [InlineData("", "1")]
    public void The_ring_is_filled_with_those_who_are_left_or_else_with_those_who_are_gone(string box, string ring)
    {
        var quantities = box.Split(' ', StringSplitOptions.RemoveEmptyEntries)
            .Select(static pair => Array.ConvertAll(pair.Split(':'), int.Parse))
            .ToDictionary(static pair => pair[0], static pair => pair[1]);
        var cast = GachaAnimationManager.ChooseCast(hitID: 1, quantities, slots: 5);
        Assert.Equal((1, ring), (cast[0], string.Join(' ', cast.Order())));
    }

    [Theory]
    [MemberData(nameof(RestlessTests.Seeds), MemberType = typeof(RestlessTests))]
    public void No_order_of_touches_and_refusals_after_a_draw_loses_the_way_home_or_a_character(int seed)
    {
        using var game = Enter("saver");
        game.WaitFor("ButtonGacha").Tap();
        game.WaitFor("ButtonYes").Tap();
        new RestlessFinger(game, seed).Run(rounds: 1);

        Assert.Equal(game.Stored.Characters.Count, Data.CharacterDataList.Count);
    }

    static TestGame Enter(string player, DateTime? date = null)
    {
        var game = TestGame.Start(player, date);
        game.GoHome();
        game.EnterGacha();
        return game;
    }

    static void PutAtStep(TestGame game, int step)
    {
        var learner = new Server.Features.PreparedPlayer { Name = "はじめ", TutorialStep = step };
        game.Prepare(learner);
        Data.User.TutorialStep = step;
    }

    /// <summary>The first draw clears a cell of the card, which opens over the result.</summary>
    static void Leave(TestGame game, string button, bool isFirstDraw)
    {
        if (isFirstDraw)
        {
            FramesUntil(static () => Scenes.Get<BingoDialog>() is not null);
            game.CloseDialog<BingoDialog>();
        }
        game.WaitFor(button).Tap();
    }
}
