/*
 * Reports amounts for chosen conditions through a probe command and checks what the missions, the
 * bingo card and the panel sheets make of them. Report sends the conditions as numbers with one
 * amount for them all, and the reply lists the missions cleared. The tests cover sums, bests of
 * single plays, and conditions that are reported again after they were met.
 */
using Server.Features;
using Xunit;

namespace Server.Tests;

/// <summary>What a command reports is counted by the missions and the bingo card alike.</summary>
public class CounterTests
{
    [Fact]
    public async Task One_report_clears_a_daily_mission_and_a_bingo_cell()
    {
        var daily = TestMaster.Data.Missions.Daily[0].Single();
        var cell = Array.Find(TestMaster.Data.Bingo.Cells, cell => cell.Condition == daily.Condition)!;
        // The first report stays one below the smaller goal, and the second brings the sum to the
        // larger. With goals of 3 and 5 these are 2 and then 3.
        var (first, goal) = (Math.Min(daily.Goal, cell.Goal) - 1, Math.Max(daily.Goal, cell.Goal));
        await using var world = await TestWorld.Start();
        // With the ladders finished, only the daily mission can appear among the cleared.
        using var player = await world.EnterWith(record =>
            record.Missions.Cleared = [.. TestMaster.Data.Missions.Normal.Select(rung => rung.Id)]
        );
        Assert.Empty((await Report(player, first, daily.Condition)).List("CLEARED"));

        var last = await Report(player, goal - first, daily.Condition);
        Assert.Equal(
            ($"[{daily.Id}]", 2, 1),
            (last.Text("CLEARED"), last.Int("BEGINNER_BINGO_CLEAR"), last.Int("PRESENT_NUM"))
        );

        var further = await Report(player, 1, daily.Condition);
        Assert.Equal(("[]", 0), (further.Text("CLEARED"), further.Int("BEGINNER_BINGO_CLEAR")));

        // The same daily mission is back on the next day and counts from zero, so it takes the
        // full goal again.
        world.Now = world.Now.AddDays(1);
        Assert.Equal($"[{daily.Id}]", (await Report(player, daily.Goal, daily.Condition)).Text("CLEARED"));
    }

    [Fact]
    public async Task The_best_of_single_plays_does_not_add_up()
    {
        var rung = Array.Find(TestMaster.Data.Missions.Normal, rung => rung.Condition == Condition.ScoreOnce)!;
        await using var world = await TestWorld.Start();
        using var player = await world.Enter();
        // The same condition comes twice in one command. With a goal of 100, two reports of 99
        // would make 198 if added, but the best stays 99 and clears nothing.
        var twice = await Report(player, rung.Goal - 1, Condition.ScoreOnce, Condition.ScoreOnce);
        Assert.Equal(("[]", 4), (twice.Text("CLEARED"), twice.Int("BEGINNER_BINGO_CLEAR")));
        Assert.Equal($"[{rung.Id}]", (await Report(player, rung.Goal, Condition.ScoreOnce)).Text("CLEARED"));
    }

    [Fact]
    public async Task The_command_that_completes_the_card_tells_of_every_line_and_later_ones_of_nothing()
    {
        await using var world = await TestWorld.Start();
        using var player = await world.EnterAs("beginner");
        var all = TestMaster.Data.Bingo.Cells.Select(cell => cell.Condition).ToArray();

        // Reporting every condition twice in one command also hits cells that are already cleared.
        // Still each of the eight lines must be told just once, in order.
        var lines = (await Report(player, 1_000_000, [.. all, .. all])).List("BEGINNER_BINGO_RESULT");
        Assert.Equal(Enumerable.Range(1, 8), lines.Select(line => line.Int("CLEAR_NUM")));
        Assert.False((await Report(player, 1, all)).Has("BEGINNER_BINGO_RESULT"));
    }

    [Fact]
    public async Task A_sheet_is_paid_once_however_many_reports_follow_its_last_panel()
    {
        await using var world = await TestWorld.Start();
        using var player = await world.EnterAs("veteran");
        await player.Send("Probe/startSheet");
        var panels = TestMaster.Data.Missions.Sheets[0].Panels.Select(panel => panel.Condition).ToArray();

        var cleared = (await Report(player, 1_000_000_000, [.. panels, .. panels])).List("CLEARED").Count();
        // The same reports may also clear rungs or daily missions, so the number of panels is only
        // the lower limit.
        Assert.InRange(cleared, panels.Length, int.MaxValue);
        // Each cleared mission brings one present and the finished sheet one more: 13 cleared
        // would give 14.
        Assert.Equal(cleared + 1, (await player.Send("Home/index")).Int("USER.PRESENT_NUM"));
    }

    static Task<GameReply> Report(GameClient player, long amount, params Condition[] conditions) =>
        player.Send("Probe/report", ("CONDITIONS", string.Join(',', conditions.Cast<int>())), ("AMOUNT", amount));
}
