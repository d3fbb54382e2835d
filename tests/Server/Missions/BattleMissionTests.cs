using Server.Features;
using Xunit;

namespace Server.Tests;

public class BattleMissionTests
{
    [Fact]
    public async Task What_a_battle_clears_is_paid_at_once_and_told_once_after_the_next_play()
    {
        var tables = TestMaster.Data.Missions;
        var rung = tables.Normal.First(mission => mission.Condition == Condition.UnionTotal);
        var panels = tables.Sheets[0].Panels;
        var lastPanel = Array.FindIndex(panels, panel => panel.Condition == Condition.UnionTotal);
        await using var world = await TestWorld.Start();
        using var player = await world.EnterWith(record =>
        {
            record.Missions.Sheet = 1;
            record.Missions.Cleared = [.. panels.Where((_, index) => index != lastPanel).Select(panel => panel.Id)];
            record.Missions.Values = new[] { rung, panels[lastPanel] }.ToDictionary(one => one.Id, one => one.Goal - 1);
        });

        await Fight(world, player);
        Assert.Equal(3, await Rewards());

        var end = await player.EndPlay(await player.StartPlay());
        var told = Assert.Single(end.List("NORMAL_MISSION"));
        Assert.Equal(rung.Id, told.Int("NORMAL_MISSION_ID"));
        Assert.Equal(lastPanel, Assert.Single(end.List("CLEAR_PANEL_NO_LIST")).GetInt32());
        Assert.Equal(1, Assert.Single(end.List("PANEL_MISSION")).Int("SHEET_ID"));
        Assert.Equal(1, end.Int("IS_PANEL_MISSION_ALL_CLEAR"));

        var next = await player.EndPlay(await player.StartPlay());
        Assert.Empty(next.List("NORMAL_MISSION"));
        Assert.False(next.Has("CLEAR_PANEL_NO_LIST"));
        Assert.Equal(3, await Rewards());

        async Task<int> Rewards() =>
            (await world.Stored(player)).Presents.Waiting.Count(static present =>
                present.Reason == PresentReason.Mission
            );
    }

    static async Task Fight(TestWorld world, GameClient player)
    {
        using var rival = await world.Enter("rival");
        var (own, other) = await BattleSocket.Start(player, rival);
        using (own)
        using (other)
        {
            await player.StartPlay("PLAY_MODE=3");
            await own.Send("gameover");
            await other.Expect("sync");
            await other.Send("gameover", new(IsGiveUp: true));
            await own.Expect("gameover");
            await player.EndBattle(isWin: true);
        }
    }
}
