using Server.Features;
using Xunit;

namespace Server.Tests;

/// <summary>What a command reports is counted by the missions and the bingo card alike.</summary>
public class CounterTests
{
    [Fact]
    public async Task One_report_clears_a_daily_mission_and_a_bingo_cell()
    {
        await using var world = await TestWorld.Start();
        using var player = await world.Enter();
        Assert.Empty((await Report(player, 2, Condition.PlayTotal)).List("CLEARED"));

        var third = await Report(player, 1, Condition.PlayTotal);
        Assert.Equal(
            ("[201]", 2, 1),
            (third.Text("CLEARED"), third.Int("BEGINNER_BINGO_CLEAR"), third.Int("PRESENT_NUM"))
        );

        var fourth = await Report(player, 1, Condition.PlayTotal);
        Assert.Equal(("[]", 0), (fourth.Text("CLEARED"), fourth.Int("BEGINNER_BINGO_CLEAR")));

        world.Now = world.Now.AddDays(1);
        Assert.Equal("[201]", (await Report(player, 3, Condition.PlayTotal)).Text("CLEARED"));
    }

    [Fact]
    public async Task The_best_of_single_plays_does_not_add_up()
    {
        await using var world = await TestWorld.Start();
        using var player = await world.Enter();
        var twice = await Report(player, 60_000, Condition.ScoreOnce, Condition.ScoreOnce);
        Assert.Equal(("[]", 4), (twice.Text("CLEARED"), twice.Int("BEGINNER_BINGO_CLEAR")));
        Assert.Equal("[112]", (await Report(player, 100_000, Condition.ScoreOnce)).Text("CLEARED"));
    }

    [Fact]
    public async Task The_command_that_completes_the_card_tells_of_every_line_and_later_ones_of_nothing()
    {
        await using var world = await TestWorld.Start();
        using var player = await world.EnterAs("beginner");
        var all = TestMaster.Data.Bingo.Cells.Select(cell => cell.Condition).ToArray();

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
        Assert.InRange(cleared, panels.Length, int.MaxValue);
        Assert.Equal(cleared + 1, (await player.Send("Home/index")).Int("USER.PRESENT_NUM"));
    }

    static Task<GameReply> Report(GameClient player, long amount, params Condition[] conditions) =>
        player.Send("Probe/report", ("CONDITIONS", string.Join(',', conditions.Cast<int>())), ("AMOUNT", amount));
}
