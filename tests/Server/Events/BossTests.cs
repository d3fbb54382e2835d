/*
 * Plays the week of the boss event through a running server: fights that cost keys, stones sent
 * between players, and what a pause or the next week does to a fight. StartWeek sets the clock to
 * the Monday, and Join prepares a player who already takes part, with a chosen number of keys.
 * Play reports go in through StartPlay and EndPlay, where Fight marks a play as a boss fight.
 * Results are read from the replies, from the stored record or, for stones and keys, from the
 * event's page.
 */
using Server.Features;
using Xunit;

namespace Server.Tests;

public sealed class BossTests
{
    /// <summary>
    /// Goes with the start as well as with the report of a fight; plays without it are ordinary
    /// ones.
    /// </summary>
    const string Fight = "PLAY_MODE=5";
    const string Result = "EVENT_MISSION_RESULT";

    /// <summary>Five in the morning on the Monday of a boss week, before any friend is awake.</summary>
    static readonly DateTime Monday = new(2027, 1, 18, 5, 0, 0);

    static readonly (string, object) EventId = ("EVENT_ID", "0004");

    static BossStage[] Stages => TestMaster.Data.Boss.Stages;

    [Fact]
    public async Task Each_try_takes_its_keys_wounds_last_and_each_stage_pays_once()
    {
        await using var world = await StartWeek();
        using var player = await Join(world, "player", keys: 99);
        // The boss from Join has 40 left, so 39 leaves 1. That wound has to last until the next
        // try.
        var lost = await player.EndPlay(await player.StartPlay(Fight), $"{Fight}&EVENT_BOSS_DAMAGE=39");
        Assert.Equal((1, 0), (lost.Int($"{Result}.CURRENT_HP"), lost.Int($"{Result}.IS_LV_UP")));
        // The damage of 999 beats any stage at once, yet each win moves on by one stage only.
        // stage / 5 is a whole division: 0 for the stages 1 to 4 and 1 for the fifth, which clears
        // all.
        for (var stage = 1; stage <= 5; stage++)
        {
            var start = await player.StartPlay(Fight);
            var won = await player.EndPlay(start, $"{Fight}&EVENT_BOSS_DAMAGE=999");
            Assert.Equal((stage, stage / 5), (won.Int($"{Result}.PREVIOUS_LV"), won.Int($"{Result}.ALL_CLEAR")));
            // The same start is reported a second time; the totals below show that it neither pays
            // nor takes keys again.
            await player.EndPlay(start, $"{Fight}&EVENT_BOSS_DAMAGE=999");
        }

        var stored = await world.Stored("player");
        // The lost try costs the keys of the first stage once more, on top of one payment for each
        // of the stages.
        Assert.Equal(99 - Stages[0].Keys - Stages.Sum(stage => stage.Keys), stored.Events[0].Keys[2]);
        Assert.Equal(5, stored.Presents.Waiting.Count(present => present.Reason == PresentReason.Event));
        // Once all stages are cleared, another fight is answered as if the player had not joined.
        Assert.Equal(EventController.NotJoined.Number, (await player.StartPlay(Fight)).Code);
    }

    [Fact]
    public async Task A_fight_is_refused_without_the_keys_and_during_a_pause()
    {
        await using var world = await StartWeek();
        using var poor = await Join(world, "poor", keys: 3);
        Assert.Equal(1203, (await poor.StartPlay(Fight)).Code);
        // Four keys are enough for the first stage, so this refusal comes from the pause and not
        // from a lack of keys.
        using var paused = await Join(world, "paused", keys: 4);
        await paused.Send("Event/stopEvent", ("EVENT_ID", 4));
        Assert.Equal(EventController.NotJoined.Number, (await paused.StartPlay(Fight)).Code);
    }

    [Fact]
    public async Task A_fight_from_last_weeks_page_counts_for_nothing()
    {
        await using var world = await StartWeek();
        using var player = await Join(world, "player", keys: 4);
        world.Now = Monday.AddDays(7);
        var start = await player.StartPlay(Fight);
        // The fight still shows last week's boss, with the 40 that Join gave it.
        Assert.Equal(40, start.Int("EVENT.EVENT_BOSS.HP"));
        // Not even for the new week's event, if the player joins that before the report.
        await player.Send("Event/index");
        await player.Send("Event/startEvent");
        // 40 would beat that boss. The report is accepted with code 0 but carries no event result.
        var end = await player.EndPlay(start, $"{Fight}&EVENT_BOSS_DAMAGE=40");
        Assert.Equal((0, false), (end.Code, end.Has(Result)));
    }

    [Fact]
    public async Task Every_third_play_finds_a_stone_which_gives_a_friend_who_takes_part_a_key_of_each_kind()
    {
        await using var world = await StartWeek();
        using var friend = await Join(world, "friend", keys: 0);
        using var outsider = await world.Enter("outsider");
        using var player = await Join(world, "player", keys: 0);
        // The counts belong to the ids in order: 2 of 8003 and 500 of 8005 in each play. Three
        // plays give 6 of the first kind, but only 45 of the third, because 500 is cut to 15 a
        // play.
        for (var play = 0; play < 3; play++)
            await player.EndPlay(await player.StartPlay(), "EVENT_PIECE_ID_CSV=8003,8005&EVENT_PIECE_COUNT_CSV=2,500");
        var stored = await world.Stored("player");
        Assert.Equal([6, 0, 45], stored.Events[0].Keys);

        // This refusal must not use up the stone, since the next send still needs it.
        Assert.Equal(1205, (await player.Try("EventBoss/sendItem", EventId, ("TARGET_MID", "outsider"))).Code);
        await player.Send("EventBoss/sendItem", EventId, ("TARGET_MID", "friend"));
        // Three plays found one stone and it is gone, so a second send is refused.
        Assert.Equal(1204, (await player.Try("EventBoss/sendItem", EventId, ("TARGET_MID", "friend"))).Code);
        // The first look reports the stone as new, the second no longer does, while its key stays.
        Assert.Equal((1, 1), await StonesAndKeys(friend));
        Assert.Equal((0, 1), await StonesAndKeys(friend));
    }

    [Fact]
    public async Task Some_simulated_friends_send_a_stone_each_day()
    {
        await using var world = await StartWeek();
        using var player = await Join(world, "player", keys: 0);
        var senders = TestMaster.Data.Boss.SendersPerDay;
        for (var day = 1; day <= 3; day++)
        {
            world.Now = Monday.AddDays(day);
            // The page is seen daily, so the stones are those of one day while the keys add up: on
            // day 3 they are three times the senders.
            Assert.Equal((senders, senders * day), await StonesAndKeys(player));
        }
    }

    static Task<TestWorld> StartWeek() => TestWorld.Start(now: Monday);

    /// <summary>Joins when the first boss was still stronger than the table says now.</summary>
    static async Task<GameClient> Join(TestWorld world, string mid, int keys)
    {
        // The same number of keys for all three kinds, so a test need not know which kind a stage
        // takes.
        EventStanding standing = new()
        {
            Level = 1,
            BossHp = Stages[0].Hp + 10,
            Keys = [keys, keys, keys],
        };
        await world.Server.PreparePlayer(new PreparedPlayer { Name = mid, Event = standing }, mid);
        return await world.Enter(mid);
    }

    /// <summary>What the page says: the stones that have come since it was last seen, and the keys of one kind.</summary>
    static async Task<(int, int)> StonesAndKeys(GameClient player)
    {
        // Looking changes the answer: the visit counts the new stones as seen, so a second call
        // reports 0 of them.
        var page = await player.Send("Event/index");
        return (page.Int("SENT_ITEM_AMOUNT"), page.Int("USER_BELONGINGS.ITEM_AMOUNT2"));
    }
}
