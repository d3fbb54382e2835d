/*
 * Checks how plays, boosts, strokes and lessons move the missions: the ladders' rungs, the
 * dailies, the characters' wishes, the panel sheets and the tutorial. Most tests shape a player's
 * record, send plays through a client, and compare the replies or the stored record with the
 * master tables. Ladders of bests need special care, because one is open on a day and its next
 * rung counts only from the following play. OpenOnly and IsClosedBest therefore take those ladders
 * out of the way. Days and hours pass by setting the test world's clock.
 */
using System.Text.Json;
using Server.Features;
using Xunit;

namespace Server.Tests;

public class MissionTests
{
    const int Leader = 1027;

    /// <summary>Enough for every mission but those of boosts and plays.</summary>
    const string BestOfAllPlays =
        "SCORE=484000000&COIN=40000&FEVER_COUNT=5000&CHARACTER_UNION2=25000&CHARACTER_SPARK5=30000&CHAIN_COUNT=40000"
        + "&COMBO_COUNT=40000&USE_SKILL_COUNT=9000&MAX_UNION_ONCE=49&MAX_CHAIN=49&MAX_COMBO=9000";

    static Missions Tables => TestMaster.Data.Missions;

    /// <summary>
    /// A figure of a play, the conditions that it feeds, and what they must count of it: enough for the lowest rungs of
    /// their ladders. The play is otherwise a plain one, which clears none.
    /// </summary>
    public static TheoryData<string, Condition[], long> Causes =>
        new()
        {
            { "SCORE=2000000", [Condition.ScoreTotal, Condition.ScoreOnce], 2_000_000 },
            { "SCORE=484000000", [Condition.ExpTotal, Condition.ExpOnce], 4500 },
            { "COIN=40000", [Condition.GetCoinTotal, Condition.GetCoinOnce], 40_000 },
            { "FEVER_COUNT=80", [Condition.FeverTotal, Condition.FeverOnce], 80 },
            { "CHARACTER_UNION2=25000", [Condition.UnionTotal, Condition.UnionOnce], 25_160 },
            { "CHARACTER_SPARK5=30000", [Condition.SparkTotal, Condition.SparkOnce], 30_040 },
            { "CHAIN_COUNT=10000", [Condition.ChainTotal, Condition.ChainOnce], 10_000 },
            { "COMBO_COUNT=9000", [Condition.ComboTotal, Condition.ComboOnce], 9000 },
            { "USE_SKILL_COUNT=320", [Condition.UseSkillTotal, Condition.UseSkillOnce], 320 },
            {
                $"MAX_UNION_ONCE={Lowest(Condition.MaxUnionOnce)}",
                [Condition.MaxUnionOnce],
                Lowest(Condition.MaxUnionOnce)
            },
            { $"MAX_CHAIN={Lowest(Condition.MaxChainOnce)}", [Condition.MaxChainOnce], Lowest(Condition.MaxChainOnce) },
            { $"MAX_COMBO={Lowest(Condition.MaxComboOnce)}", [Condition.MaxComboOnce], Lowest(Condition.MaxComboOnce) },
        };

    /// <summary>
    /// The amounts are what the conditions must count, not always the figure itself. A union figure
    /// of 25000 counts as 25160, the other 160 coming from the rest of the plain play, and a score
    /// of 484000000 as 4500 experience.
    /// </summary>
    [Theory]
    [MemberData(nameof(Causes))]
    public async Task A_figure_of_a_play_clears_its_own_conditions(string figure, Condition[] conditions, long amount)
    {
        await using var world = await TestWorld.Start();
        using var player = await world.EnterWith(record => OpenOnly(record, conditions));

        await player.EndPlay(await player.StartPlay(), figure);

        // The experience follows from the score, so a score may clear the total of both.
        Condition[] ofScore = [Condition.ScoreTotal, Condition.ExpTotal];
        // In the row for the score this leaves ExpTotal to be ignored, and in the row for the
        // experience ScoreTotal. Other figures must clear nothing beyond their own conditions.
        var others = figure.StartsWith("SCORE") ? ofScore.Except(conditions) : [];
        var log = (await world.Stored(player)).Missions;
        // OpenOnly has entered the closed ladders as cleared before the play, so they are left out
        // here.
        var cleared = Tables.Normal.Where(rung => log.HasCleared(rung) && !IsClosedBest(rung, conditions)).ToList();
        cleared.RemoveAll(rung => others.Contains(rung.Condition));
        var reached = Tables.Normal.Where(rung => conditions.Contains(rung.Condition) && rung.Goal <= amount);
        // One play may climb several rungs of a total, but only the lowest of a best, since the
        // next one opens after the play. With goals of 100, 200 and 300 and an amount of 250, a
        // total clears two rungs and a best one.
        Assert.Equal(
            reached.Where(rung => !rung.Condition.KeepsBest() || rung.Goal == Lowest(rung.Condition)),
            cleared
        );
        // Without this, a condition that cleared nothing could pass, as long as nothing was
        // expected of it either.
        Assert.Equal(conditions.ToHashSet(), cleared.Select(rung => rung.Condition).ToHashSet());
    }

    [Fact]
    public async Task One_ladder_of_bests_is_open_on_a_day_and_a_rung_counts_from_the_play_after_it_opened()
    {
        await using var world = await TestWorld.Start();
        using var player = await world.Enter();
        var (firstDay, ladders) = (world.Now, Tables.Normal.Where(IsBest).ToLookup(rung => rung.Condition));
        var seen = new HashSet<Condition>();
        // There are as many days as ladders of bests, so each must have its turn once for the sets
        // to match afterwards.
        for (var day = 0; day < ladders.Count; day++)
        {
            world.Now = firstDay.AddDays(day);
            await player.Enter();
            var open = Assert.Single(Lasting(await player.Send("Home/index"), "MISSION.NORMAL_MISSION"), IsBest);
            // Nothing has been cleared yet, so the open ladder shows its lowest rung.
            Assert.Equal(ladders[open.Condition].First(), open);
            seen.Add(open.Condition);
        }
        Assert.Equal(ladders.Select(ladder => ladder.Key).ToHashSet(), seen);

        var before = await Bests();
        await player.EndPlay(await player.StartPlay(), BestOfAllPlays);
        // The figures are enough for every ladder of bests. That only one new rung is cleared
        // shows that closed ladders don't count and that the next rung waits.
        var cleared = Assert.Single((await Bests()).Except(before));
        Assert.Equal(Lowest(cleared.Condition), cleared.Goal);

        async Task<List<Mission>> Bests()
        {
            var log = (await world.Stored(player)).Missions;
            return [.. Tables.Normal.Where(rung => IsBest(rung) && log.HasCleared(rung))];
        }
    }

    [Fact]
    public async Task A_result_tells_of_everything_that_its_play_has_cleared()
    {
        await using var world = await TestWorld.Start();
        var panels = Tables.Sheets[0].Panels;
        using var player = await world.EnterWith(record =>
        {
            // The play uses no boosts, so the panels that ask for them are marked as cleared
            // beforehand. Otherwise the sheet could not be finished in one play.
            var ofBoosts = panels.Where(panel => panel.Condition == Condition.UseItemTotal);
            (record.Missions.Sheet, record.Missions.Cleared) = (1, [.. ofBoosts.Select(panel => panel.Id)]);
        });
        var before = (await world.Stored(player)).Missions.Cleared;

        var end = await player.EndPlay(await player.StartPlay(), BestOfAllPlays);

        var told = end.List("NORMAL_MISSION").Select(row => row.Int("NORMAL_MISSION_ID"));
        var opened = end.List("CLEAR_PANEL_NO_LIST").Select(place => panels[place.GetInt32()].Id);
        var log = (await world.Stored(player)).Missions;
        // Rungs and dailies are told by id, panels by their place in the sheet. Together they must
        // match what is new in the log, with nothing left out and nothing told twice.
        Assert.Equal(log.Cleared.Except(before).Order(), told.Concat(opened).Order());
        // The last panel finishes the sheet, and no news is kept back for a later result.
        Assert.Equal((1, 0), (end.Int("IS_PANEL_MISSION_ALL_CLEAR"), log.Untold.Count));
    }

    [Fact]
    public async Task Plays_and_boosts_climb_their_ladders_of_which_only_the_lowest_open_rung_shows()
    {
        await using var world = await TestWorld.Start();
        // Hearts and coins are plentiful, so that no play or boost fails for want of them.
        using var player = await world.EnterWith(record =>
        {
            (record.Hearts.Count, record.Coins.Free) = (99, 9_999_000);
            OpenOnly(record, Condition.UseItemOnce);
        });
        var ladder = Tables.Normal.Where(rung => rung.Condition == Condition.PlayTotal).ToArray();
        var (boosts, most) = (0, 0);
        // One play more than the lowest rung asks for, so that the value shown at the end has
        // already passed that rung.
        for (var play = 1; play <= ladder[0].Goal + 1; play++)
        {
            // The first two plays use one boost and the later ones two. The total of boosts thus
            // runs 1, 2, 4, 6, while the best of a single play is 1 and then 2 from the third play
            // on.
            var used = play > 2 ? 2 : 1;
            var end = await player.EndPlay(await player.StartPlay(used == 2 ? "BOOST1=1&BOOST2=1" : "BOOST1=1"));
            // What this play must clear, worked out from the counts before it. In the third play 2
            // boosts become 4, so rungs of the total with a goal of 3 or 4 are due, and the rung
            // of 2 for a single play.
            var reached = Tables.Normal.Where(rung =>
                rung.Condition switch
                {
                    Condition.PlayTotal => rung.Goal == play,
                    Condition.UseItemTotal => rung.Goal > boosts && rung.Goal <= boosts + used,
                    Condition.UseItemOnce => rung.Goal > most && rung.Goal <= used,
                    _ => false,
                }
            );
            var cleared = Lasting(end, "NORMAL_MISSION").Where(rung => IsOfPlaysOrBoosts(rung.Condition));
            Assert.Equal(reached.ToHashSet(), cleared.ToHashSet());
            (boosts, most) = (boosts + used, used);
        }

        var shown = Rows(await player.Send("Home/index"), "MISSION.NORMAL_MISSION", kind: 1).ToList();
        // No condition may appear twice, as each ladder shows only its lowest open rung.
        Assert.Distinct(shown.Select(row => row.Int("CONDITIONS_TYPE")));
        var plays = shown.Single(row => row.Int("CONDITIONS_TYPE") == (int)Condition.PlayTotal);
        // The count carries over to the next rung: the plays made so far are measured against the
        // second goal.
        Assert.Equal((ladder[0].Goal + 1, ladder[1].Goal), (plays.Int("VALUE"), plays.Int("CLEAR_VALUE")));

        static bool IsOfPlaysOrBoosts(Condition condition) =>
            condition is Condition.PlayTotal or Condition.UseItemTotal or Condition.UseItemOnce;
    }

    /// <summary>
    /// One day and forty days ahead bring new dailies. One day back keeps those of the later day,
    /// with their progress, so they can't be earned again.
    /// </summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(40, true)]
    [InlineData(-1, false)]
    public async Task The_dailies_change_with_the_day_but_not_when_the_clock_goes_back_over_midnight(
        int days,
        bool isNew
    )
    {
        await using var world = await TestWorld.Start();
        using var player = await world.EnterAs("veteran");
        // The first place of the dailies has a single mission, which is the same on every day, so
        // its value shows whether the count began anew. The second place changes and shows whether
        // the missions did.
        var (today, goal) = (world.Now, (int)Tables.Daily[0].Single().Goal);
        await PlayTimes(player, goal);
        var before = Rows(await player.Send("Home/index"), "MISSION.NORMAL_MISSION", kind: 2).ToList();
        // Dailies run until the next midnight: at noon 43200 seconds are left.
        Assert.Equal((int)(today.Date.AddDays(1) - today).TotalSeconds, before[0].Int("TIME_LEFT_SECONDS"));

        world.Now = today.AddDays(days);
        await player.Enter();
        var after = Rows(await player.Send("Home/index"), "MISSION.NORMAL_MISSION", kind: 2).ToList();

        Assert.Equal(isNew ? 0 : goal, after[0].Int("VALUE"));
        Assert.Equal(isNew, after[1].Int("NORMAL_MISSION_ID") != before[1].Int("NORMAL_MISSION_ID"));
        var last = await PlayTimes(player, goal);
        // On a new day the last of these plays reaches the goal and clears the mission again. With
        // the clock set back it was cleared already and must not be told a second time.
        Assert.Equal(isNew, Rows(last, "NORMAL_MISSION", kind: 2).Any(row => row.Int("CLEAR_VALUE") == goal));
    }

    [Fact]
    public void No_day_and_no_sheet_asks_for_the_same_thing_twice()
    {
        // A hundred days in a row stand for the changing dailies. Each list is checked by itself,
        // so a daily and a panel may share a condition.
        var days = Enumerable.Range(0, 100).Select(day => Tables.DailyOn(DateOnly.FromDayNumber(day)));
        Assert.All(days.Concat(Tables.Sheets.Select(sheet => sheet.Panels)), list =>
            Assert.Distinct(list.Select(mission => mission.Condition))
        );
    }

    [Fact]
    public async Task The_days_first_stroke_brings_one_wish_which_counts_only_plays_with_its_character()
    {
        await using var world = await TestWorld.Start();
        using var player = await world.EnterAs("veteran");
        var stroked = await Stroke(player, 1010);
        Assert.Equal(
            (1010, 12 * 3600),
            (stroked.Int("CHARACTER_MISSION.0.CHARACTER_ID"), stroked.Int("CHARACTER_MISSION.0.TIME_LEFT_SECONDS"))
        );
        var id = stroked.Int("CHARACTER_MISSION.0.CHARACTER_MISSION_ID");
        var wish = Tables.Wishes.Single(mission => mission.Id == id);
        // The day's wish is taken, so stroking another character brings none.
        Assert.Equal(0, (await Stroke(player, Leader)).Int("IS_CHARACTER_MISSION"));
        // Character 1010 isn't playing yet, so the play leaves its wish at 0.
        Assert.Equal(0, (await PlayTimes(player, 1)).Int("MISSION.CHARACTER_MISSION.0.VALUE"));

        // As the second of the two characters 1010 counts as well; it need not lead.
        await player.Send("Character/change", ("CHARACTER_ID1", Leader), ("CHARACTER_ID2", 1010));
        // One play short of the goal clears nothing, and the next play does. This needs a goal of
        // at least 2, because PlayTimes plays once even when asked for none.
        Assert.Empty((await PlayTimes(player, (int)wish.Goal - 1)).List("CHARACTER_MISSION"));
        Assert.Equal(wish.Reward.Id, (await PlayTimes(player, 1)).Int("CHARACTER_MISSION.0.INCENTIVE.0.OBJECT_ID"));
        Assert.Empty((await PlayTimes(player, 1)).List("CHARACTER_MISSION"));
        var stored = await world.Stored(player);
        // The present was stored once, although one more play followed.
        Assert.Single(stored.Presents.Waiting, present =>
            present.ObjectId == wish.Reward.Id && present.Reason == PresentReason.Mission
        );
    }

    /// <summary>
    /// A wish lasts twelve hours: after 11 there are 3600 seconds left, and after exactly 12 it is
    /// gone. When the clock goes back 500 hours, the time left stays at twelve hours instead of
    /// growing to 512.
    /// </summary>
    [Theory]
    [InlineData(11, 3600)]
    [InlineData(12, null)]
    [InlineData(-500, 12 * 3600)]
    public async Task A_wish_lapses_after_its_hours_and_never_has_more_left(int hoursLater, int? secondsLeft)
    {
        await using var world = await TestWorld.Start();
        using var player = await world.EnterAs("veteran");
        await Stroke(player, Leader);
        world.Now = world.Now.AddHours(hoursLater);
        await player.Enter();
        var wishes = (await player.Send("Home/index")).List("MISSION.CHARACTER_MISSION");
        // The cast to a nullable number makes an empty list give null. Without it the default
        // would be 0, which would look like a wish in its last second.
        Assert.Equal(secondsLeft, wishes.Select(wish => (int?)wish.Int("TIME_LEFT_SECONDS")).SingleOrDefault());
    }

    [Fact]
    public async Task Nobody_makes_a_wish_during_the_guided_start()
    {
        await using var world = await TestWorld.Start();
        // Step 60 is still within the guided start, where a stroke brings no wish.
        using var player = await world.EnterWith(record => record.TutorialStep = 60);
        Assert.Equal(0, (await Stroke(player, Leader)).Int("IS_CHARACTER_MISSION"));
    }

    static int PlaceOfUnions =>
        Array.FindIndex(Tables.Sheets[0].Panels, static panel => panel.Condition == Condition.UnionTotal);

    [Fact]
    public async Task Only_the_running_sheet_counts_and_starting_one_pauses_the_event()
    {
        await using var world = await TestWorld.Start();
        using var player = await world.EnterAs("veteran");
        // Before any sheet is started, the unions of a play count for no panel.
        Assert.Equal((0, 0), Progress(await PlayTimes(player, 1)));
        await StartSheet(player, 1);
        // A plain play joins 200 pieces, so each play that counts would add 200 to this panel.
        Assert.Equal((200, 0), Progress(await PlayTimes(player, 1)));

        await player.Send("Event/index");
        await player.Send("Event/startEvent");
        // While the event runs the sheet stands still: the value is the same 200 as before the
        // play.
        Assert.Equal((200, 0), Progress(await PlayTimes(player, 1)));

        // Starting the second sheet ends the first one's turn, so its panel keeps 200, and it also
        // stops the event, as the last two checks show.
        await StartSheet(player, 2);
        var end = await PlayTimes(player, 1);
        Assert.Equal((200, true), (Progress(end).First, Progress(end).Second > 0));
        Assert.Equal((2, 0), (end.Int("MISSION.CURRENT_SHEET_ID"), end.Int("MISSION.IS_IN_EVENT")));
        Assert.Equal(1, (await player.Send("Event/index")).Int("USER_EVENT.IS_STOP"));

        // For the first sheet only the panel of unions is read, as its exact value is known. For
        // the second the values are summed, since it matters only whether anything counts.
        static (int First, int Second) Progress(GameReply end) =>
            (
                end.Int($"MISSION.PANEL_MISSION.0.PANEL_LIST.{PlaceOfUnions}.VALUE"),
                end.List("MISSION.PANEL_MISSION.1.PANEL_LIST").Sum(panel => panel.Int("VALUE"))
            );
    }

    /// <summary>
    /// The refusals are told apart by code: 1301 for a sheet still locked for want of the bingo
    /// card, 1302 for one already cleared, and 302 for a number that no sheet has, below or above
    /// the range.
    /// </summary>
    [Theory]
    [InlineData(false, 2, 1301)]
    [InlineData(true, 1, 1302)]
    [InlineData(true, 0, 302)]
    [InlineData(true, 13, 302)]
    public async Task A_sheet_that_is_locked_cleared_or_unknown_does_not_start(bool hasBingo, int sheet, int code)
    {
        await using var world = await TestWorld.Start();
        using var player = await world.EnterWith(record =>
        {
            record.Bingo.Cleared = hasBingo ? BingoCard.Complete : 1;
            // The first sheet is cleared in every row, so in the first row only the bingo card can
            // keep the second one locked.
            record.Missions.Cleared = [.. Tables.Sheets[0].Panels.Select(panel => panel.Id)];
        });
        Assert.Equal(code, (await StartSheet(player, sheet)).Code);
    }

    [Fact]
    public async Task A_lesson_pays_once_and_no_other_mission_passes_for_one()
    {
        await using var world = await TestWorld.Start();
        using var player = await world.Enter();
        Assert.Equal(7, (await Clear(7)).Int("TUTORIAL_MISSION.0.TUTORIAL_MISSION_ID"));
        // Clearing the lesson again is no error; the reply merely lists nothing.
        Assert.Empty((await Clear(7)).List("TUTORIAL_MISSION"));
        // Mission 116 is no lesson, so the command refuses it instead of paying for it.
        Assert.Equal(302, (await Clear(116)).Code);
        var (stored, reward) = (await world.Stored(player), Tables.Tutorial.Single(lesson => lesson.Id == 7).Reward);
        // Exactly one present after both attempts, with the reward from the table.
        var paid = Assert.Single(stored.Presents.Waiting, present => present.Reason == PresentReason.Mission);
        Assert.Equal((reward.Type, reward.Id, reward.Amount), (paid.Type, paid.ObjectId, paid.Amount));

        Task<GameReply> Clear(int id) => player.Try("Mission/clearTutorialMission", ("TUTORIAL_MISSION_ID", id));
    }

    static bool IsBest(Mission rung) => rung.Condition.KeepsBest();

    /// <summary>
    /// True for rungs of bests whose condition isn't in the list; totals are never closed in this
    /// sense.
    /// </summary>
    static bool IsClosedBest(Mission rung, Condition[] open) => IsBest(rung) && !open.Contains(rung.Condition);

    /// <summary>Makes a player who has finished all ladders of bests but these.</summary>
    static void OpenOnly(PlayerRecord record, params Condition[] bests) =>
        record.Missions.Cleared = [.. Tables.Normal.Where(rung => IsClosedBest(rung, bests)).Select(rung => rung.Id)];

    /// <summary>The goal of a ladder's lowest rung.</summary>
    static long Lowest(Condition condition) => Tables.Normal.First(rung => rung.Condition == condition).Goal;

    /// <param name="kind">1 for the ladders' rungs, 2 for daily missions.</param>
    static IEnumerable<JsonElement> Rows(GameReply reply, string path, int kind) =>
        reply.List(path).Where(row => row.Int("MISSION_TYPE") == kind);

    /// <summary>
    /// Turns the rows of a reply into the missions of the tables, leaving the dailies out. An id
    /// that isn't a ladder's rung throws and so fails the test.
    /// </summary>
    static List<Mission> Lasting(GameReply reply, string path) =>
        [.. Rows(reply, path, kind: 1).Select(row => Tables.Normal.Single(m => m.Id == row.Int("NORMAL_MISSION_ID")))];

    static Task<GameReply> StartSheet(GameClient player, int sheet) =>
        player.Try("Mission/startPanelMission", ("SHEET_ID", sheet));

    static Task<GameReply> Stroke(GameClient player, int character) =>
        player.Send("Room/setCharacterIntimacyPoint", ("CHARACTER_ID", character), ("UP_TYPE", 1));

    /// <returns>The end of the last play.</returns>
    static async Task<GameReply> PlayTimes(GameClient player, int times)
    {
        // Starts at 1 because the last play is made below, for its result. Three times means two
        // plays here and one there, and 0 or 1 means a single play.
        for (var play = 1; play < times; play++)
            await player.EndPlay(await player.StartPlay());
        return await player.EndPlay(await player.StartPlay());
    }
}
