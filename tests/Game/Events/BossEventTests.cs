using Server.Features;
using Xunit;
using static Game.Tests.BossPlays;
using static Game.Tests.TestPlay;

namespace Game.Tests;

public sealed class BossEventTests
{
    static PuzzleEventBossController Boss => Board.Event.Boss!;
    static BossStage[] Stages => TestGame.Tables.Boss.Stages;

    [Fact]
    public void A_player_joins_and_a_play_brings_the_keys_that_its_blasts_have_reached()
    {
        using var week = new EventWeek(EventKind.Boss);
        week.OpenPage();
        week.Game.WaitFor("ButtonStart").Tap();
        week.Game.WaitFor("ButtonStop");
        week.Game.WaitFor("Lock/lock").Tap();
        TestGame.Pass(1);
        Assert.Equal(1, DialogManager.Inst.CurrentDialogNum);
        week.ClosePage();

        List<PieceProfile> keys = [];
        var said = week.Play(atGo: () => keys = Board.Event.EventPiece.ProfileList);
        int[] popped = [.. keys.Select(static key => key.SparkPieceCount)];
        Assert.NotEqual(0, popped.Sum());
        Assert.Equal(popped, week.Standing.Keys);
        Assert.EndsWith(string.Join('|', popped.Prepend(0).Select(static amount => $"   ×   {amount}")), said[^2]);
        Assert.Contains(string.Join('|', popped.Select(static amount => $"{amount}/{Stages[0].Keys}")), said[^1]);
    }

    [Fact]
    public void A_play_without_keys_is_told_so()
    {
        using var week = AtStage(1, hp: 40, keys: 1);
        var said = week.Play(player: Replay.Nothing);
        Assert.EndsWith("   ×   0|   ×   0|   ×   0|   ×   0", said[^2]);
        Assert.Contains(string.Join('|', Enumerable.Repeat($"1/{Stages[0].Keys}", 3)), said[^1]);
    }

    [Theory]
    [InlineData(1, "title_midreward")]
    [InlineData(4, "title_lastreward")]
    [InlineData(5, "title_extrareward")]
    public void A_beaten_boss_leaves_and_pays_once(int stage, string title)
    {
        var (beaten, next) = (Stages[stage - 1], Stages.ElementAtOrDefault(stage));
        using var week = AtStage(stage, hp: 3);
        week.EnterFight();
        Board.Shield!.AddAttackGauge(300);
        week.Game.WaitFor("Finish");
        week.Game.WaitFor($"TitleRoot/{title}(Clone)");
        Assert.EndsWith($"× {beaten.Prize.Thing?.Amount ?? 1}", week.Game.Find<Label>("Window/Line/Amount").Text);
        week.Game.WaitFor("ButtonCenter").Tap();
        week.Game.WaitForText(next is null ? "報酬を全て" : $"{next.Hp} / {next.Hp}");
        week.ReturnToRoom();

        Assert.Single(week.Prizes);
        Assert.Equal((Keys - beaten.Keys, 99), (week.Standing.Keys[2], week.Game.Stored.Hearts.Count));
        string[] reported = [$"MISSION CONDITIONS_TYPE_DEFEAT_BOSS_LV{stage}", "ACHIEVEMENT ALL_CLEAR"];
        Assert.Equal(reported[..(stage == 5 ? 2 : 1)], SocialTest.Analytics("TYPE_EVENT_BOSS", "L_TAG", "L_ANM"));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1000)]
    public void Attacks_that_fly_at_the_bell_still_count_before_more_time_is_offered(long best)
    {
        using var week = AtStage(1, hp: 3);
        week.EnterFight();
        Board.Shield!.AddAttackGauge(300);
        ReachBell(best);
        week.Game.WaitFor("Finish");
        Assert.Null(Scenes.Get<TimeExtentionDialog>());
        Assert.True(week.WatchOutcome());
    }

    [Fact]
    public void Last_hits_are_heard_though_the_window_was_minimised_before_them()
    {
        using var week = AtStage(1, hp: 3);
        week.EnterFight();
        Board.Shield!.AddAttackGauge(300);
        ReachBell(best: 1000);
        Runtime.Pause();
        Frames(1);
        Runtime.Pause(paused: false);
        var players = SoundManager.Inst.Object.GetAll<SoundPlayer>();
        Assert.DoesNotContain(players, static player => player is { IsPlaying: false, Position: > 0 });
        week.Game.WaitFor("Finish");
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1000)]
    public void A_skill_that_goes_on_uniting_pieces_may_win_after_the_bell(long best)
    {
        using var week = AtStage(1, hp: 1);
        week.EnterFight();
        Lay("1");
        Board.Shield!.AddAttackGauge(99);
        Board.ActiveSkill.OpenActiveSkill(5);
        Board.Settings.SkillAutoUnion = true;
        Frames(2);
        // The skill unites in rounds. At the bell these wait for the next.
        Lay("111");
        ReachBell(best);
        week.Game.WaitFor("Finish");
        Assert.Null(Scenes.Get<TimeExtentionDialog>());
    }

    [Fact]
    public void A_refused_offer_ends_the_fight_at_once_though_a_last_item_holds_the_clock()
    {
        using var week = AtStage(1, hp: 40);
        week.EnterFight();
        Board.Shield!.AddAttackGauge(100);
        ReachBell(best: 1000);
        Board.AddHoldTimeLeft(2);
        week.Game.WaitFor("ButtonNo").Tap();
        FramesUntil(static () => !Board.UnderTimeExtentionDialog);
        Frames(2);
        Assert.False(Board.IsOpened);
    }

    [Fact]
    public void A_board_full_of_shields_ends_the_fight_and_the_boss_keeps_its_wounds()
    {
        using var week = AtStage(5, hp: 50);
        week.EnterFight();
        Board.Shield!.AddAttackGauge(700);
        FramesUntil(static () => !Board.IsOpened);
        Assert.Equal((49, true), (Board.CountShieldPiece(), Board.GameTime.Value > 0));

        week.Game.WaitFor("Finish");
        week.Game.WaitForText($"43 / {Stages[4].Hp}");
        week.Game.WaitFor("Lock/lock");
        week.ReturnToRoom();
        Assert.Empty(week.Prizes);
    }

    [Fact]
    public void Blows_delay_the_boss_and_a_skills_pause_holds_it()
    {
        using var week = AtStage(1, hp: 40);
        week.EnterFight();
        var wait = Boss.Status.AttackTimeLeft;
        Boss.Damage(1);
        Boss.Damage(1);
        Board.IsSkillPause = true;
        TestGame.Pass(2);
        Assert.Equal((40, wait), (Boss.Status.HP, Boss.Status.AttackTimeLeft));

        Board.IsSkillPause = false;
        Frames(30);
        Assert.Equal(38, Boss.Status.HP);
        Assert.Equal(wait + 0.5, Boss.Status.AttackTimeLeft, tolerance: 0.05);
    }

    [Fact]
    public void A_fight_whose_score_is_near_the_record_can_be_prolonged_under_a_rain_of_shields()
    {
        using var week = AtStage(1, hp: 40);
        week.EnterFight();
        Boss.Status.AttackTimeLeft = 99;
        Board.ActiveSkill.OpenActiveSkill(5);
        Board.Shield!.AddAttackGauge(100);
        ReachBell(best: 1000);
        week.Game.WaitForText(TestGame.Tables.Boss.StrongFightCheer);
        week.Game.WaitFor("ButtonYes").Tap();
        FramesUntil(static () => Board.IsTimeExtended && Time.Scale > 0);
        Assert.Equal((0, 39), (Board.CountShieldPiece(), Boss.Status.HP));
        Assert.Equal(5, Board.ActiveSkill.TimeLeft, tolerance: 0.2);

        Assert.Equal(10, LetPlay(Replay.Nothing, touches: []), tolerance: 0.1);
        Assert.InRange(Board.CountShieldPiece(), 9, 10);
        Assert.False(week.WatchOutcome());
    }

    [Fact]
    public void A_fight_across_the_weeks_end_pays_nothing_and_says_so()
    {
        using var week = AtStage(1, hp: 1);
        week.EnterFight();
        EventWeek.End();
        Boss.Damage(1);
        week.Game.WaitForText("イベントは終了しました");
        week.ReturnToRoom();
        Assert.Empty(week.Prizes);
    }

    [Theory]
    [InlineData("ButtonHome")]
    [InlineData("ButtonRedo")]
    public void Giving_up_a_fight_loses_its_keys_and_the_next_play_is_an_ordinary_one(string button)
    {
        using var week = AtStage(1, hp: 40);
        week.EnterFight();
        week.Game.WaitFor("ButtonPause").Tap();
        week.Game.WaitFor(button).Tap();
        week.Game.WaitForText("※カギは消費します");
        week.Game.WaitFor("DialogRoot2/ButtonYes").Tap();
        if (button == "ButtonHome")
        {
            week.Game.WaitForRoom();
            week.Game.WaitFor("ButtonCenter").Tap();
        }
        Assert.Equal(Keys - Stages[0].Keys, week.Standing.Keys[2]);
        week.Game.PlayRound(atGo: static () => Assert.Null(Board.Event.Boss));
        Assert.Equal(98, week.Game.Stored.Hearts.Count);
    }

    [Fact]
    public void Received_stones_are_told_once_and_a_held_one_is_sent_after_a_question()
    {
        using var week = AtStage(1, hp: 40, stones: 1, received: 2);
        var game = week.Game;
        week.OpenPage();
        game.WaitForText("   ×   2");
        game.WaitFor("ButtonCenter").Tap();
        game.WaitFor("ButtonSend").Tap();
        foreach (var answer in new[] { "ButtonNo", "ButtonYes" })
        {
            game.WaitFor("ButtonSendItem");
            Assert.Equal(1, week.Standing.ToSend);
            TapFirstFriend();
            game.WaitFor($"Window/{answer}").Tap();
        }
        game.WaitForText("パワー石を送りました！");
        game.WaitFor("ButtonCenter").Tap();
        TapFirstFriend();
        game.WaitForText("所持数が0個のため");
        Assert.Equal(
            ("× 0", "×0"),
            (game.Find<Label>("TextSendItemAmount").Text, game.Find<Label>("Stones/TextItemAmount").Text)
        );
        Assert.Equal((0, 0), (week.Standing.ToSend, week.Standing.FromFriends));
    }

    /// <summary>Lets the clock run out, with a score that is worth more time if there is a best to beat.</summary>
    static void ReachBell(long best)
    {
        (Common.Inst.Data.UserRecordData.CurrentHighScore, Board.Score.Value) = (best, 1000);
        Board.GameTime.Init(0.01f);
        FramesUntil(static () => Board.GameTime.Value == 0);
    }

    static void TapFirstFriend()
    {
        var button = Scenes.Get<EventBossSendItemDialog>()!.Object.Need("ButtonSendItem");
        TestGame.Pass(1);
        ShownObject.Tap(button);
    }
}
