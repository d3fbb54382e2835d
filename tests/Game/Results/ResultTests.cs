using System.Text.Json.Nodes;
using Xunit;
using static Lumo.AppDefine;
using static Lumo.PuzzleSetupInfo;

namespace Game.Tests;

public sealed class ResultTests : IDisposable
{
    const int CoinsBefore = 24_000;
    const int CoinsAfter = 24_432;

    readonly TestGame _game = TestGame.Start(player: "regular");

    /// <summary>A play without any news; each test adds its own.</summary>
    readonly PuzzleEndData _play = new()
    {
        MaxChain = 12,
        MaxCombo = 48,
        UserGrowth = new()
        {
            Score = 284_530,
            WeeklyScore = 310_000,
            HighScore = 420_000,
            LVBonusRatio = 0.19f,
            LVBonusScore = 41_902,
            BoostScoreRatio = 0.1f,
            BoostScore = 22_054,
            AfterLVBonusRatio = 0.2f,
            Before = new() { Coin = CoinsBefore, LV = 20 },
            After = new()
            {
                Coin = CoinsAfter,
                LV = 20,
                EXPRate = 0.4f,
                DeltaEXPWithoutCampaign = 210,
                DeltaEXPWithCampaign = 420,
            },
        },
    };

    public ResultTests() => _game.GoHome();

    static DataAdapter Data => Common.Inst.Data;

    PuzzleEndData.UserGrowthBox Growth => _play.UserGrowth;
    long ShownScore => _game.Find<BigNumber>("TotalScore").Value;
    bool CanLeave => _game.Find<Button>("DialogRoot1/ButtonNo").Interactable;

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(284_530)]
    [InlineData(123_456_789_012)]
    public void The_score_counts_up_and_only_then_the_gains_reach_the_header(long score)
    {
        (Growth.Score, Growth.HighScore, Growth.LVBonusScore) = (score, score + 1, score / 6);
        Growth.PassiveSkillCoinBonus = 20;
        ComeHome();
        FramesUntil(() => ShownScore > 0);
        _game.WaitForText($"{Growth.WeeklyScore:N0}");
        _game.WaitForText($"{Growth.HighScore:N0}");
        TestGame.Pass(1.5f);
        Assert.InRange(ShownScore, 0.93 * score, 0.95 * score);
        Assert.Equal((false, CoinsBefore), (CanLeave, Data.UserSecondCoin.Total));

        _game.WaitFor("Coins/SkillUp");
        FramesUntil(() => CanLeave);
        Assert.Equal(score, ShownScore);
        AssertGainsHaveArrived();
        _game.WaitFor("ButtonYes").Tap();
        FramesUntil(static () => Scenes.Get<PuzzleSetupDialog>() is not null);
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(false, 4.2f)]
    [InlineData(true, 1)]
    [InlineData(true, 4.2f)]
    [InlineData(true, 5.2f)]
    public void A_skip_at_any_time_loses_nothing(bool isInCampaign, float seconds)
    {
        (_play.IsInCampaignExpUser, _play.CampaignExpUserRate) = (isInCampaign, 2);
        ComeHome();
        TestGame.Pass(seconds);
        _game.WaitFor("ButtonSkip").Tap();
        Frames(3);

        Assert.Equal((true, Growth.Score), (CanLeave, ShownScore));
        Assert.Equal(isInCampaign, ShownTexts.Contains("420"));
        Assert.Null(Scenes.Get<Flight>());
        AssertGainsHaveArrived();
    }

    [Fact]
    public void A_skip_while_the_dialog_still_opens_spares_only_what_follows_the_count_up()
    {
        ComeHome();
        _game.WaitFor("ButtonSkip");
        ShownObject.Tap(TestGame.Find("ButtonSkip")!);
        FramesUntil(() => ShownScore > 0);
        TestGame.Pass(2.8f);
        Assert.False(CanLeave);
        TestGame.Pass(0.3f);
        Assert.Equal((true, Growth.Score), (CanLeave, ShownScore));
        AssertGainsHaveArrived();
    }

    [Fact]
    public void A_campaigns_experience_is_booked_when_the_raised_figure_has_flown()
    {
        (_play.IsInCampaignExpUser, _play.CampaignExpUserRate) = (true, 2);
        ComeHome();
        _game.WaitForText("420");
        _game.WaitFor("UserFinalValue(Clone)");
        Assert.Equal(0, Data.User.ExpRate);
        FramesUntil(() => CanLeave);
        AssertGainsHaveArrived();
    }

    [Fact]
    public void A_guest_gets_high_score_and_level_but_no_rank_up_and_is_offered_an_account_for_telling()
    {
        HaveAllNews();
        Common.Inst.ShowSystemReleaseNoticeBoost = LV_SYSTEM_RELEASE_NOTICE_BOOST;
        Common.Inst.ShowSystemReleaseNoticeFurniture = LV_SYSTEM_RELEASE_NOTICE_ROOM;
        ComeHome();
        _game.WaitFor("NoticePart/ButtonYes").Tap();
        _game.WaitForText("アカウントが必要です");
        _game.WaitFor("DialogRoot3/ButtonNo").Tap();
        _game.WaitFor("DialogRoot2/ButtonNo").Tap();

        _game.WaitForText("おたすけアイテムがアンロック！");
        _game.WaitForText("1個プレゼント");
        Assert.Equal((8, 21), (Data.User.AP, Data.User.LV));
        Assert.Equal((0, 3), (Common.Inst.ShowSystemReleaseNoticeBoost, Common.Inst.ShowSystemReleaseNoticeFurniture));
        Assert.False(CanLeave);
        _game.WaitFor("DialogRoot2/ButtonNo").Tap();

        _game.WaitFor("DialogRoot1/ButtonNo").Tap();
        _game.WaitFor("ButtonCloseRanking").Tap();
        Assert.Equal(DisplayMode.ROOM, HomeManager.Inst!.GetDisplayMode());
    }

    [Fact]
    public void Friends_are_told_of_each_news_and_a_refusal_leaves_its_dialog_open()
    {
        _game.LinkAccount();
        HaveAllNews();
        Data.FriendDataList.Find(static friend => friend.MID == "friend-souta")!.Name =
            "とっても ながい なまえの ともだち";
        ComeHome();
        (string Button, string Question, string Command)[] news =
        [
            ("NoticePart/ButtonYes", "ハイスコアの更新を", "PlexonApi/sendTimelineShowOff"),
            ("ButtonSend", "追い越した友だちに", "Friend/sendRankUp"),
            ("NoticePart/ButtonYes", "レベルアップしたことを", "PlexonApi/sendTimelineLevelUp"),
        ];
        foreach (var (button, question, command) in news)
        {
            Tell(button, question, "ButtonNo");
            _game.RefuseOnce(command);
            Tell(button, question, "ButtonYes");
            _game.WaitFor("PanelDialog/ButtonClose").Tap();
            Tell(button, question, "ButtonYes");
            _game.WaitForText("知らせました");
            _game.WaitFor("ButtonCenter").Tap();
        }
        FramesUntil(() => CanLeave);
        Assert.Equal(1, HomeManager.Inst!.FooterController.ButtonCenter.GetCurrentStackSize());

        void Tell(string button, string question, string answer)
        {
            _game.WaitFor(button).Tap();
            _game.WaitForText(question);
            _game.WaitFor($"DialogRoot3/{answer}").Tap();
        }
    }

    [Fact]
    public void A_post_whose_reply_is_lost_is_sent_again()
    {
        _game.LinkAccount();
        Growth.IsHighScore = true;
        ComeHome();
        ExpectError("NetworkAccess failed");
        _game.LoseReplyOnce("PlexonApi/sendTimelineShowOff");
        _game.WaitFor("NoticePart/ButtonYes").Tap();
        _game.WaitFor("DialogRoot3/ButtonYes").Tap();
        _game.WaitFor("PanelDialog/ButtonClose").Tap();
        _game.WaitForText("知らせました");
        _game.WaitFor("ButtonCenter").Tap();
        FramesUntil(() => CanLeave);
    }

    [Theory]
    [InlineData(PuzzlePlayMode.NORMAL, "1027 EQUIP, 1001 EQUIP, 1002 OWN")]
    [InlineData(PuzzlePlayMode.TRIAL, "1001 EQUIP, 1002 OWN")]
    [InlineData(PuzzlePlayMode.TUTORIAL, "1027 EQUIP, 1002 OWN")]
    public void The_platform_hears_of_the_players_own_characters(PuzzlePlayMode mode, string reported)
    {
        Common.Inst.PuzzleSetupInfo.PlayMode = mode;
        List<CharacterData> played = [.. ((int[])[1027, 1001, 1002]).Select(static id => Data.GetCharacterData(id)!)];
        _play.CharacterGrowthList = played.ConvertAll(static c => new PuzzleEndData.CharacterGrowthBox { After = c });
        _play.LocalData = new()
        {
            CharacterMain = played[0],
            CharacterSub = played[1],
            CharacterOtherList = played[1..],
        };
        ComeHome();
        FramesUntil(() => CanLeave);

        var records = PlatformTest.ReadLog("analytics.log")[^3..].Select(static line => line.Split(' ', 2)).ToArray();
        Assert.Equal(["MONEY", "PLAYEND", "PROFILE"], records.Select(static record => record[0]));
        Assert.Equal(CoinsAfter - CoinsBefore, Replies.Read(records[0][1]).GetValue("L_FMONEY_C", 0));
        var characters = JsonNode.Parse(records[2][1])!["L_CHAR"]!.AsArray();
        Assert.Equal(reported, string.Join(", ", characters.Select(static c => $"{c!["L_CID"]} {c["L_STAT"]}")));
    }

    [Fact]
    public void The_first_tutorial_leads_only_to_the_room_and_offers_no_telling()
    {
        HaveAllNews();
        Growth.After.LV = LV_USER_MAX;
        Data.User.TutorialStep = LastIntroStep;
        Common.Inst.PuzzleSetupInfo.PlayMode = PuzzlePlayMode.TRIAL;
        ComeHome();
        _game.WaitFor("TrialNotice");
        foreach (var sign in (string[])["TextHighScore", "LevelMax"])
        {
            _game.WaitFor(sign);
            _game.WaitFor("DialogRoot2/ButtonNo");
            Assert.Null(TestGame.Find("NoticePart"));
            _game.WaitFor("DialogRoot2/ButtonNo").Tap();
        }
        FramesUntil(() => CanLeave);
        Assert.False(_game.Find<Button>("DialogRoot1/ButtonYes").Interactable);
        Assert.Null(TestGame.Find("ButtonMenu"));
    }

    [Fact]
    public void Each_cleared_mission_has_a_window_of_its_own_before_the_result()
    {
        var missions = _play.ClearMission.NormalMissionList = Data.Mission.NormalMissionList[..2];
        ComeHome();
        foreach (var mission in missions)
        {
            _game.WaitForText(mission.Detail.Replace("<br>", "\n"));
            Assert.False(TestGame.CanTouch("ButtonCenter"));
            _game.WaitFor("ButtonCenter").Tap();
            Assert.True(_game.Find<CanvasGroup>("DialogRoot1/Window").Alpha == 1);
        }
        FramesUntil(() => CanLeave);
        Assert.Null(Scenes.Get<ResultMissionDialog>());
    }

    [Fact]
    public void Nobody_can_play_from_the_room_before_the_way_home_has_built_it()
    {
        var play = TestGame.PointOf("ButtonCenter")!.Value;
        ComeHome();
        FramesUntil(() => CanLeave);
        var opened = DialogManager.Inst.OpenedCount;
        _game.WaitFor("DialogRoot1/ButtonNo").Tap();
        while (!SceneChanger.Inst.IsLoading)
            ShownObject.Touch(play);
        TestGame.Pass(0.4f);
        Assert.Equal(opened, DialogManager.Inst.OpenedCount);
        _game.WaitForRoom();
    }

    [Fact]
    public void A_boss_play_past_the_events_end_says_so_and_leads_back_to_the_room()
    {
        Common.Inst.PuzzleSetupInfo.PlayMode = PuzzlePlayMode.BOSS;
        _play.IsEventFinished = true;
        ComeHome();
        _game.WaitForText("イベントは終了しました");
        var home = HomeManager.Inst!;
        _game.WaitFor("ButtonCenter").Tap();
        FramesUntil(() => !home.Exists());
        _game.WaitForRoom();
        Assert.Equal(DisplayMode.ROOM, HomeManager.Inst!.GetDisplayMode());
    }

    void HaveAllNews()
    {
        (Growth.IsHighScore, Growth.Score) = (true, 1_284_530);
        (Growth.After.LV, Growth.LVUpHeart, Growth.LVUpOpal, Growth.APAfterPuzzle) = (21, 5, 1, 8);
        _play.RankUp = new()
        {
            SelfMID = Common.Inst.AppData.MID,
            SelfRank = 3,
            SelfScore = Growth.Score,
            TargetMID = "friend-souta",
            TargetRank = 4,
            TargetScore = 803_210,
        };
    }

    void ComeHome()
    {
        Dictionary<string, object?> arrival = new() { ["mode"] = DisplayMode.PUZZLE_RESULT, ["endData"] = _play };
        SceneChanger.Inst.Begin(SceneName.Home, arrival, 0, isForce: true);
        _game.WaitFor("TotalScore");
    }

    void AssertGainsHaveArrived()
    {
        Assert.Equal(
            (CoinsAfter, CoinsAfter, 0.4f),
            (Data.UserSecondCoin.Total, Data.UserSecondCoin.Free, Data.User.ExpRate)
        );
        FramesUntil(() => _game.Find<Label>("Header/TextCoin").Text == $"{CoinsAfter:N0}");
    }
}
