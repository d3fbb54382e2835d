/*
 * Plays the weekly events other than the boss through a running server and checks that prizes are
 * paid once, and only for the week they belong to. WorldIn sets the clock to the second day of a
 * chosen week, Enter makes a player with hearts to spare, and Join opens the event's page before
 * it starts the event. Play sends one start and its report. Prizes then lists the event's presents
 * in the stored record as text, which makes both their number and their order count.
 */
using Server.Features;
using Xunit;

namespace Server.Tests;

public class EventTests
{
    /// <summary>The first week of a round of the first turn.</summary>
    const int FirstWeek = 120;

    /// <summary>A play that clears any mission, though a total only after some.</summary>
    const string GoodPlay =
        "SCORE=900000&COIN=900&FEVER_COUNT=9&CHAIN_COUNT=300&COMBO_COUNT=300&USE_SKILL_COUNT=9&MAX_UNION_ONCE=12"
        + "&MAX_CHAIN=20&MAX_COMBO=90&CHARACTER_UNION1=900&CHARACTER_SPARK1=900"
        + "&EVENT_PIECE_ID_CSV=8001,8002&EVENT_PIECE_COUNT_CSV=8,8";

    static EventTables Tables => TestMaster.Data.Events;

    /// <summary>
    /// The week counts from FirstWeek, and week % 4 picks the kind of event: 0 and 8 grow, 1 the
    /// map, 6 the gauge. Set and guest are what the prizes of that week must come from.
    /// </summary>
    [Theory]
    [InlineData(0, 12, 1024)]
    [InlineData(8, 14, 1028)]
    [InlineData(1, 12, 1024)]
    [InlineData(6, 13, 1026)]
    public async Task An_event_pays_each_prize_once_and_then_lets_the_player_go(int week, int set, int guest)
    {
        await using var world = await WorldIn(week);
        using var player = await Join(world);
        // The play is made in the loop's condition, so the one that clears the event is the last.
        // The bound of 40 turns an event that never ends into a failure instead of an endless
        // loop.
        for (var plays = 0; (await Play(player)).Int("EVENT_MISSION_RESULT.ALL_CLEAR") == 0; plays++)
            Assert.InRange(plays, 0, 40);

        // One more play after the end; the list of prizes below must not have grown by it.
        Assert.False((await Play(player)).Has("IN_EVENT"));
        Assert.Equal(0, (await player.Send("Event/startEvent")).Int("USER_EVENT.IS_STOP"));
        Assert.Equal(0, (await player.Send("Home/index")).Int("MISSION.IS_IN_EVENT"));
        // In the order of week % 4. There is no list for a remainder of 3, so a row with such a
        // week would run past the end.
        EventPrize[][] prizes =
        [
            Tables.Grow.Prizes,
            [.. Tables.Map.Maps.SelectMany(map => TreasuresOf(map).Append(map.Prize))],
            [.. Tables.Gauge.Levels.Select(level => level.Prize)],
        ];
        Assert.Equal(string.Join(", ", prizes[week % 4].Select(Name)), await Prizes(world));

        // A map pays the common treasure once for each of its treasure points, and then its own
        // prize.
        IEnumerable<EventPrize> TreasuresOf(EventMap map) =>
            map.Points.Where(point => point.Treasure).Select(_ => Tables.Map.Treasure);

        // A prize is a plain thing, a piece of the week's furniture set, or else the guest. Slot 7
        // of set 12, for example, gives Furniture 57012.
        string Name(EventPrize prize) =>
            prize.Thing is { } thing ? NameOf(thing.Type, thing.Id, thing.Amount)
            : prize.Piece is { } slot ? $"Furniture 5{slot}0{set}"
            : $"Character {guest}";
    }

    /// <summary>
    /// Three ways in which a prize is of no use: the furniture is already owned, it waits among the
    /// presents, or the character needs no more of its kind.
    /// </summary>
    [Theory]
    [InlineData(9, "owned")]
    [InlineData(9, "waiting")]
    [InlineData(19, "grown")]
    public async Task A_prize_of_no_more_use_is_shown_and_paid_as_coins(int stars, string why)
    {
        await using var world = await WorldIn(0);
        // The furniture that is the next prize for a player with 9 stars in this week.
        var carpet = new Reward { Type = ObjectType.Furniture, Id = 57012 };
        using var player = await Enter(world, record =>
        {
            // So many points that a single play is enough for the next star.
            record.Join(WeeklyEvent.At(world.Now), new() { Star = stars, Point = 10_000_000 });
            // Added with the reason Mission, because Prizes lists only presents with the reason
            // Event and would otherwise show this one too.
            if (why == "waiting")
                record.Presents.Add(carpet, PresentReason.Mission, world.Now);
            else
                record.Receive(
                    why == "owned"
                        ? carpet
                        : new()
                        {
                            Type = ObjectType.Character,
                            Id = 1024,
                            Amount = 99,
                        },
                    TestMaster.Data,
                    world.Now
                );
        });

        var coins = Tables.Consolation.Amount;
        // The page must announce the coins before the play, so that what is shown and what is paid
        // agree.
        Assert.Equal(coins, (await player.Send("Event/index")).Int("EVENT_REWARD.AMOUNT"));
        Assert.Equal(coins, (await Play(player)).Int("EVENT_MISSION_RESULT.REWARD_AMOUNT"));
        Assert.Equal($"Coin {coins}", await Prizes(world));
    }

    [Fact]
    public async Task A_paused_event_counts_nothing_and_keeps_what_it_had()
    {
        await using var world = await WorldIn(2);
        using var player = await Join(world);
        // Four lanterns, too few to fill the first gauge, so level 1 and 4 points are what the
        // pause has to keep.
        await Play(player, "EVENT_PIECE_ID_CSV=8002&EVENT_PIECE_COUNT_CSV=4");

        Assert.Equal(1, (await player.Send("Event/stopEvent", ("EVENT_ID", 3))).Int("USER_EVENT.IS_STOP"));
        var start = await player.StartPlay();
        // The report is sent only if the start names no event; the assertion needs both replies to
        // be without one.
        Assert.False(start.Has("EVENT") || (await player.EndPlay(start, GoodPlay)).Has("IN_EVENT"));

        var page = await player.Send("Event/resumeEvent", ("EVENT_ID", 3));
        Assert.Equal(
            (0, 1, 4),
            (page.Int("USER_EVENT.IS_STOP"), page.Int("USER_EVENT.LV"), page.Int("USER_EVENT.POINT"))
        );
    }

    /// <summary>
    /// The first gauge takes 6, so 8 lanterns leave level 2 with 2 points. 40000 count as 10, which
    /// leaves 4. From 50, one more fills the first gauge, and the rest is held at 11, short of
    /// filling the second as well. 8001 does not count in this week.
    /// </summary>
    [Theory]
    [InlineData(0, "8002", "8", 2, 2)]
    [InlineData(0, "8002", "40000", 2, 4)]
    [InlineData(50, "8002", "1", 2, 11)]
    [InlineData(0, "8001", "8", 1, 0)]
    public async Task Only_lanterns_that_can_have_fallen_count_and_they_fill_one_gauge_at_most(
        int before,
        string id,
        string count,
        int level,
        int point
    )
    {
        await using var world = await WorldIn(2);
        using var player = await Enter(world, record =>
            record.Join(WeeklyEvent.At(world.Now), new() { Level = 1, Point = before })
        );
        var end = await Play(player, $"EVENT_PIECE_ID_CSV={id}&EVENT_PIECE_COUNT_CSV={count}");
        Assert.Equal(
            (level, point),
            (end.Int("EVENT_MISSION_RESULT.CURRENT_LV"), end.Int("EVENT_MISSION_RESULT.CURRENT_POINT"))
        );
    }

    /// <summary>
    /// One week later another kind of event runs; four weeks later it is the same kind again, which
    /// must not be taken for the one that was joined.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(4)]
    public async Task What_was_begun_in_one_week_counts_for_no_later_event(int weeksLater)
    {
        await using var world = await WorldIn(2);
        using var player = await Join(world);
        var start = await player.StartPlay();
        world.Now = world.Now.AddDays(7 * weeksLater);

        Assert.False((await player.EndPlay(start, GoodPlay)).Has("IN_EVENT"));
        // No page of the new week was opened after the clock moved, so both commands are answered
        // with EventOver.
        Assert.Equal(EventController.EventOver.Number, (await player.Try("Event/startEvent")).Code);
        Assert.Equal(EventController.EventOver.Number, (await player.Try("Event/resumeEvent", ("EVENT_ID", 3))).Code);
        Assert.Equal(0, (await player.Send("Home/index")).Int("MISSION.IS_IN_EVENT"));
        Assert.Equal("", await Prizes(world));
    }

    [Fact]
    public async Task A_clock_that_goes_back_across_a_Monday_finds_both_weeks_as_they_were_left()
    {
        await using var world = await WorldIn(2);
        using var player = await Enter(world, record => record.Join(WeeklyEvent.At(world.Now), new() { Level = 1 }));
        await Play(player);
        // Changes between the two weeks twice and ends in the first. Each time the page is opened
        // and the event started, which must not begin anew a week that was already joined.
        foreach (var days in new[] { 7, -7, 7, -7 })
        {
            world.Now = world.Now.AddDays(days);
            await player.Send("Event/index");
            await player.Send("Event/startEvent");
        }

        // The play before the changes left level 2 with 2 points, and these 8 lanterns make it 10.
        var end = await Play(player, "EVENT_PIECE_ID_CSV=8002&EVENT_PIECE_COUNT_CSV=8");
        Assert.Equal(
            (2, 10),
            (end.Int("EVENT_MISSION_RESULT.CURRENT_LV"), end.Int("EVENT_MISSION_RESULT.CURRENT_POINT"))
        );
        // The first gauge has paid once, in spite of the returns to its week.
        Assert.Equal($"Coin {Tables.Gauge.Levels[0].Prize.Thing!.Amount}", await Prizes(world));
    }

    [Fact]
    public async Task Every_week_has_its_event_and_a_banner_for_it()
    {
        await using var world = await WorldIn(0);
        using var player = await world.Enter();
        // Index pairs each name with its position, so grow is week 0 and event type 1.
        foreach (var (index, name) in new[] { "grow", "map", "gauge" }.Index())
        {
            // The seventh day, so the event has to stay open until the end of its week.
            world.Now = new WeeklyEvent(FirstWeek + index).Start.AddDays(6);
            var home = await player.Send("Home/index");
            var banner = home.List("ROOM_BANNER_LIST").Single(static row => row.Text("NAME") == "event");
            Assert.EndsWith($"event-{name}", banner.Text("URL"), StringComparison.Ordinal);
            Assert.Equal((1, index + 1), (home.Int("EVENT_OPEN"), home.Int("EVENT_TYPE")));
            // Holds for the second and third week too, although the player started the event of
            // the week before.
            Assert.Equal(1, (await player.Send("Event/index")).Int("NOT_STARTED"));
            Assert.Equal(
                EventController.NotJoined.Number,
                (await player.Try("Event/resumeEvent", ("EVENT_ID", index + 1))).Code
            );
            // Started so that the next round finds a player who still has a standing from an
            // earlier week.
            await player.Send("Event/startEvent");
        }
    }

    static Task<TestWorld> WorldIn(int week) =>
        TestWorld.Start(now: new WeeklyEvent(FirstWeek + week).Start.AddDays(1));

    static Task<GameClient> Enter(TestWorld world, Action<PlayerRecord>? change = null) =>
        world.EnterWith(record =>
        {
            // Enough for all the plays of a test without waiting. It is set before the change
            // runs, so a test can still choose another number.
            record.Hearts.Count = 99;
            change?.Invoke(record);
        });

    static async Task<GameClient> Join(TestWorld world)
    {
        var player = await Enter(world);
        // The page comes first: a start without it can still mean the event of a week seen
        // earlier.
        await player.Send("Event/index");
        await player.Send("Event/startEvent");
        return player;
    }

    static async Task<GameReply> Play(GameClient player, string figures = GoodPlay) =>
        await player.EndPlay(await player.StartPlay(), figures);

    /// <summary>Each with its id, or with its amount if it has none.</summary>
    static async Task<string> Prizes(TestWorld world)
    {
        // Read from the stored record, so presents with other reasons are there too and have to be
        // filtered out.
        var presents = (await world.Stored("player")).Presents.Waiting;
        return string.Join(
            ", ",
            presents
                .Where(static present => present.Reason == PresentReason.Event)
                .Select(static present => NameOf(present.Type, present.ObjectId, present.Amount))
        );
    }

    /// <summary>
    /// Things without an id have 0 there and are told apart by their amount, as in Coin followed by
    /// the number of coins.
    /// </summary>
    static string NameOf(ObjectType type, int id, int amount) => $"{type} {(id > 0 ? id : amount)}";
}
