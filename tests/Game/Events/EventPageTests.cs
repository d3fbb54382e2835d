using System.Numerics;
using Server.Features;
using Xunit;

namespace Game.Tests;

public sealed class EventPageTests
{
    const int PastAnyGoal = 10_000_000;
    const string GuestsMission = "^MISSION TYPE_EVENT_GROW CONDITIONS_TYPE_[A-Z_]+_(TOTAL|ONCE)$";

    static EventTables Tables => TestGame.Tables.Events;

    [Theory]
    [InlineData(EventKind.Grow)]
    [InlineData(EventKind.Map)]
    [InlineData(EventKind.Gauge)]
    public void A_player_reads_about_an_event_joins_pauses_and_resumes_it(EventKind kind)
    {
        var beginning = kind switch
        {
            EventKind.Grow => "1/5",
            EventKind.Map => "1マップ目",
            _ => $"0/{Tables.Gauge.Levels[0].Lanterns}",
        };
        using var week = new EventWeek(kind);
        var game = week.Game;
        week.OpenPage();
        game.WaitFor("ButtonRight").Tap();
        game.WaitFor("ButtonNext").Tap();
        game.WaitForText("2/3");
        game.WaitFor("ButtonNext").Tap();
        game.WaitForText("3/3");
        game.WaitFor("ButtonCenter").Tap();

        Assert.DoesNotContain(beginning, ShownTexts);
        foreach (
            var (button, takesPart) in new[] { ("ButtonStart", true), ("ButtonStop", false), ("ButtonResume", true) }
        )
        {
            game.WaitFor(button).Tap();
            game.WaitFor(takesPart ? "ButtonStop" : "ButtonResume");
            Assert.Equal(takesPart, TestGame.Find("ImageChallenge") is not null);
            Assert.Equal((takesPart, takesPart), (game.Stored.JoinedEvent != 0, Common.Inst.Data.Mission.IsInEvent));
        }
        Assert.Contains(beginning, ShownTexts);

        week.ClosePage();
        TestGame.Pass(1);
        game.AssertInRoom();
        LivingRoom.CheckResidents();
    }

    [Theory]
    [InlineData(EventKind.Grow)]
    [InlineData(EventKind.Gauge)]
    public void The_page_leads_back_to_the_missions_and_these_to_the_players_own_room(EventKind kind)
    {
        using var week = new EventWeek(kind, new() { Level = 1 });
        week.OpenPage();
        week.Game.WaitFor("ButtonLeft").Tap();
        FramesUntil(static () => Scenes.Get<MissionDialog>() is not null && Scenes.Get<EventPageDialog>() is null);
        Assert.Equal(AppDefine.DisplayMode.MISSION, HomeManager.Inst!.GetDisplayMode());
        week.ClosePage();
        week.Game.AssertInRoom();
        LivingRoom.CheckResidents();
    }

    [Fact]
    public void A_refused_page_leaves_the_player_in_the_room()
    {
        using var week = new EventWeek(EventKind.Map);
        week.Game.Server!.Trouble = new()
        {
            Command = "Event/index",
            Refusal = new(Server.Commands.ResultCode.BadValue, "こわれています"),
        };
        week.AskForPage();
        week.Game.WaitFor("PanelDialog/ButtonClose").Tap();
        TestGame.WaitForDialogs(0);
        week.Game.AssertInRoom();
    }

    [Fact]
    public void The_guest_answers_a_poke_through_its_page_in_a_room_without_a_banner()
    {
        using var week = new EventWeek(EventKind.Grow, new());
        week.OpenPage();
        TestGame.Pass(1);
        PokeGuest();
        Assert.Null(TestGame.Find("BannerImage"));
    }

    [Fact]
    public void The_guest_also_answers_a_poke_on_its_page_after_a_play()
    {
        using var week = new EventWeek(EventKind.Grow, new() { Star = FirstTotal, Mission = FirstTotal });
        week.Game.WaitFor("ButtonCenter").Tap();
        week.Game.PlayRound();
        week.Game.TapUntil(["DialogRoot2/ButtonNo", "ButtonCenter"], static () =>
            Scenes.Get<EventGrowDialog>() is not null
        );
        FramesUntil(static () => TestGame.CanTouch("ButtonCenter"));
        PokeGuest();
    }

    [Fact]
    public void Without_an_event_the_missions_stay_behind_the_notice_and_close_with_it()
    {
        using var week = new EventWeek(EventKind.Map);
        var server = new FakeServer { Answer = FakeServer.Replying("{\"RESULT_CODE\":0,\"RESULT\":{}}") };
        File.WriteAllText(Path.Combine(week.Game.World, "server.port"), $"{new Uri(server.Address).Port}");
        week.AskForPage();
        week.Game.WaitForText("今はイベントがないよ");
        Assert.True(Scenes.Get<MissionDialog>()!.Object.IsShown);
        week.ClosePage();
        week.Game.WaitFor("ButtonPull");
    }

    [Fact]
    public void A_page_that_outlasts_its_week_refuses_its_buttons_and_the_next_event_starts_afresh()
    {
        using var week = new EventWeek(EventKind.Map, new() { Mission = 3 });
        week.OpenPage();
        FreshStart.StayUntil(EventWeek.NextMonday);
        week.Game.WaitFor("ButtonStop").Tap();
        week.Game.WaitForText("イベントは終了しました");
        week.Game.WaitFor("PanelDialog/ButtonClose").Tap();
        week.ClosePage();

        week.OpenPage();
        week.Game.WaitFor("ButtonStart").Tap();
        week.Game.WaitForText($"0/{Tables.Gauge.Levels[0].Lanterns}");
        Assert.Equal((3, 0), (week.Standing.Id, week.Standing.Mission));
    }

    [Fact]
    public void A_play_across_the_end_of_the_week_brings_a_notice_and_no_prize()
    {
        using var week = new EventWeek(
            EventKind.Gauge,
            new() { Level = 1, Point = Tables.Gauge.Levels[0].Lanterns - 1 }
        );
        Assert.Equal(["BaseDialog: イベントは終了しました"], week.Play(atGo: EventWeek.End));
        Assert.Empty(week.Prizes);
        Assert.False(Common.Inst.Data.Mission.IsInEvent);
    }

    [Theory]
    [MemberData(nameof(Plays))]
    public void After_a_play_the_page_shows_what_it_has_brought(
        EventKind kind,
        int step,
        int point,
        string[] said,
        string[] reported
    )
    {
        using var week = new EventWeek(
            kind,
            new()
            {
                Star = step,
                Mission = step,
                Level = step,
                Point = point,
            }
        );
        AssertMatches(said, week.Play());
        AssertMatches(reported, SocialTest.Analytics("TYPE_EVENT_", "L_TAG", "L_CAT", "L_ANM"));

        static void AssertMatches(string[] patterns, IReadOnlyCollection<string> texts)
        {
            Assert.Equal(patterns.Length, texts.Count);
            Assert.All(patterns.Zip(texts), static pair => Assert.Matches(pair.First, pair.Second));
        }
    }

    /// <summary>The step, the points before the play, and a pattern for each dialog and each analytics record.</summary>
    public static TheoryData<EventKind, int, int, string[], string[]> Plays { get; } =
        new()
        {
            {
                EventKind.Grow,
                FirstTotal,
                0,
                [$@"EventGrowDialog: .+ [1-9]\d*/\d+\|レベルアップで\|{Amount(Tables.Grow.Prizes[0])}\|1/5"],
                []
            },
            {
                EventKind.Grow,
                2,
                PastAnyGoal,
                [@"EventMissionClearDialog: .+ (\d+) / \1$", @"EventGrowDialog: .+ 0/\d+\|.+\|1/5"],
                [GuestsMission]
            },
            {
                EventKind.Grow,
                4,
                PastAnyGoal,
                [
                    "EventMissionClearDialog",
                    $@"EventGrowLVUpDialog:  × {Tables.Grow.Prizes[0].Thing?.Amount ?? 1}\|2/5\|プレゼント！",
                    $@" 0/\d+\|レベルアップで\|{Amount(Tables.Grow.Prizes[1])}\|2/5",
                ],
                [GuestsMission]
            },
            {
                EventKind.Grow,
                19,
                PastAnyGoal,
                [
                    "EventMissionClearDialog",
                    @"5/5\|全クリアおめでとう！",
                    @"全ミッションをクリアしました\|報酬を全て\|受け取りました\|5/5",
                ],
                [GuestsMission, "^ACHIEVEMENT TYPE_EVENT_GROW ALL_CLEAR$"]
            },
            { EventKind.Map, 1, 0, [$@"1マップ目\|たからばこ.+ [1-8]/{Tables.Map.ChestMission.Goal}"], [] },
            {
                EventKind.Map,
                1,
                Tables.Map.ChestMission.Goal - 1,
                [
                    "EventMapGetItemsDialog",
                    $@"{Amount(Tables.Map.Treasure)}\|プレゼント！\|ギフトボックスゲット！",
                    @"1マップ目\|.+ 0/\d+",
                ],
                ["^MISSION TYPE_EVENT_MAP CONDITIONS_TYPE_TREASURE_BOX$"]
            },
            { EventKind.Map, 4, PastAnyGoal, ["1マップ目クリア！", @"2マップ目\|.+ 0/\d+"], [] },
            {
                EventKind.Map,
                14,
                PastAnyGoal,
                [
                    $@"{Amount(Tables.Map.Maps[^1].Prize)}\|.+全マップクリア！",
                    @"3マップ目\|全ミッションをクリアしました\|報酬を全て",
                ],
                ["^MISSION TYPE_EVENT_MAP CONDITIONS_TYPE_", "^ACHIEVEMENT TYPE_EVENT_MAP ALL_CLEAR$"]
            },
            { EventKind.Gauge, 3, 0, [$@"\|3\|([1-9]|10)/{Tables.Gauge.Levels[2].Lanterns}\|\+\1\|"], [] },
            {
                EventKind.Gauge,
                1,
                Tables.Gauge.Levels[0].Lanterns - 1,
                [
                    $@"{Amount(Tables.Gauge.Levels[0].Prize)}\|プレゼント！\|1$",
                    $@"\|2\|\d/{Tables.Gauge.Levels[1].Lanterns}\|まんタンで\|{Amount(Tables.Gauge.Levels[1].Prize)}",
                ],
                ["^MISSION TYPE_EVENT_GAUGE CONDITIONS_TYPE_REACH_TO_LV2$"]
            },
            {
                EventKind.Gauge,
                7,
                Tables.Gauge.Levels[^1].Lanterns - 1,
                [
                    $@"{Amount(Tables.Gauge.Levels[^1].Prize)}\|全クリアおめでとう！\|7$",
                    $@"EventGaugeDialog: ({Tables.Gauge.Levels[^1].Lanterns})/\1\|報酬を全て\|受け取りました",
                ],
                ["^ACHIEVEMENT TYPE_EVENT_GAUGE ALL_CLEAR$"]
            },
        };

    /// <summary>The guest's first mission that takes several plays.</summary>
    static int FirstTotal =>
        Enumerable.Range(0, 5).First(star => !Tables.MissionAt(star, Tables.Turns[1]).Condition.KeepsBest());

    static string Amount(EventPrize prize) => $" × {prize.Thing?.Amount ?? 1}";

    static void PokeGuest()
    {
        var guest = CharacterResourceManager.Inst.EventCharacter!.Object!.Need<Lumo.CharacterController>();
        ShownObject.Touch(LivingRoom.PointOf(guest));
        LivingRoom.Within(1, () => !guest.MotionController.IsIn(CharacterMotionController.AnimationName.STAND_LOOP));
    }

    [Theory]
    [InlineData(1, 0, 0, 0)]
    [InlineData(2, 0, -62.5, 0)]
    [InlineData(4, 3, 187.5, 0)]
    [InlineData(5, 3, -250, 0)]
    [InlineData(6, 5, 0, 62.5)]
    [InlineData(7, 2, 125, -62.5)]
    [InlineData(7, 6, 62.5, 62.5)]
    [InlineData(12, 9, 250, 62.5)]
    public void What_a_chest_held_is_laid_out_from_the_middle(int count, int index, float x, float y) =>
        Assert.Equal(new Vector2(x, y), EventMapGetItemsDialog.PlaceOf(index, count));
}
