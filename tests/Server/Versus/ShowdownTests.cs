using Server.Features;
using Xunit;

namespace Server.Tests;

public class ShowdownTests
{
    static readonly DateTime Friday = new(2026, 5, 22, 12, 0, 0);

    [Theory]
    [InlineData(-13, 0)]
    [InlineData(-11, 1)]
    [InlineData(59, 1)]
    [InlineData(61, 0)]
    [InlineData(7 * 24, 0)]
    [InlineData(14 * 24, 2)]
    public async Task A_showdown_runs_on_every_other_weekend(int hours, int id)
    {
        await using var world = await TestWorld.Start(now: Friday.AddHours(hours));
        using var player = await world.EnterAs("regular");
        var home = await player.Send("Home/index");

        Assert.Equal(id, home.Has("SHOWDOWN") ? home.Int("SHOWDOWN.SHOWDOWN_ID") : 0);
        Assert.Equal(id == 0 ? 1451 : 0, (await player.Try("Showdown/joinTeam", ("TEAM", 1))).Code);
    }

    [Theory]
    [InlineData(1, 1_000_000, 2)]
    [InlineData(2, 1_000_000, 1)]
    [InlineData(1, 5_500_000, 1)]
    [InlineData(2, 5_500_000, 2)]
    public async Task The_players_plays_decide_and_a_winner_is_paid_once(int team, int score, int winner)
    {
        await using var world = await TestWorld.Start(now: Friday);
        using var player = await world.EnterAs("regular");
        await player.Send("Showdown/joinTeam", ("TEAM", team));
        Assert.Equal(1452, (await player.Try("Showdown/joinTeam", ("TEAM", 3 - team))).Code);
        var paid = await player.EndPlay(await player.StartPlay(), $"SCORE={score}");
        Assert.Equal((score + paid.Int("LV_SCORE_BONUS")) / 10_000, (await world.Stored(player)).Showdown!.Points);
        // What is played after the end counts for nothing.
        world.Now = Friday.AddDays(3);
        await player.EndPlay(await player.StartPlay(), "SCORE=9000000");

        world.Now = Friday.AddDays(14);
        var home = await player.Send("Home/index");
        var result = (string key) => home.Int($"SHOWDOWN_RESULT.{key}");
        Assert.False(home.Has("SHOWDOWN"));
        Assert.Equal((1, team, winner), (result("SHOWDOWN_ID"), result("TEAM"), result("WINNER")));
        Assert.Equal(winner == 1, result("TEAM_A_POINT") > result("TEAM_B_POINT"));
        Assert.Equal(1000, result("TEAM_A_RATIO") + result("TEAM_B_RATIO"));
        Assert.Equal(0, result("TEAM_A_RATIO") % 10);

        var next = await player.Send("Home/index");
        Assert.False(next.Has("SHOWDOWN_RESULT"));
        Assert.Equal((0, 2), (next.Int("SHOWDOWN.TEAM"), next.Int("SHOWDOWN.STATUS")));
        world.Now = Friday;
        Assert.False((await player.Send("Home/index")).Has("SHOWDOWN"));
        var presents = (await world.Stored(player)).Presents.Waiting;
        Assert.Equal(team == winner ? 1 : 0, presents.Count(static one => one.Reason == PresentReason.Showdown));
    }
}
