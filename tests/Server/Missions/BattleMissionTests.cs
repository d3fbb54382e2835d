/*
 * Checks that missions cleared in a battle are paid at once but told only in the result of a later
 * ordinary play. NearlyFinish leaves a player one joined piece short of a ladder's rung and of the
 * first sheet's last panel. Fight then plays a battle over two sockets, Play ends an ordinary
 * play, and Told turns the panels in its result into a short text to compare.
 */
using Server.Features;
using Xunit;

namespace Server.Tests;

public class BattleMissionTests
{
    /// <summary>
    /// In the tables this wish counts plays; WithWishForABattle makes it count joined pieces, so
    /// that a battle can clear it.
    /// </summary>
    const int Wish = 301;

    static readonly Missions Tables = TestMaster.Data.Missions;
    static readonly Mission Rung = Tables.Normal.First(mission => mission.Condition == Condition.UnionTotal);
    static readonly Mission[] Panels = Tables.Sheets[0].Panels;
    /// <summary>
    /// The place within the sheet, counted from 0 as in the results, and also the index by which
    /// NearlyFinish finds the panel.
    /// </summary>
    static readonly int LastPanel = Array.FindIndex(Panels, panel => panel.Condition == Condition.UnionTotal);

    [Fact]
    public async Task What_a_battle_clears_is_paid_at_once_and_told_once_after_the_next_play()
    {
        await using var world = await TestWorld.Start(WithWishForABattle);
        using var player = await world.EnterWith(record =>
        {
            NearlyFinish(record);
            // The wish belongs to the leader, who plays the battle, and its end lies too far off
            // for it to lapse first.
            record.Missions.Wishes =
            [
                new()
                {
                    Character = record.Leader,
                    Mission = Wish,
                    Until = DateTime.MaxValue,
                },
            ];
        });

        await Fight(world, player);
        // Four presents: for the rung, the wish, the panel and the sheet that the panel completes.
        Assert.Equal(4, await Rewards());

        var end = await Play(player);
        Assert.Equal(Rung.Id, Assert.Single(end.List("NORMAL_MISSION")).Int("NORMAL_MISSION_ID"));
        Assert.Equal(Wish, Assert.Single(end.List("CHARACTER_MISSION")).Int("CHARACTER_MISSION_ID"));
        Assert.Equal($"sheet 1: {LastPanel}, finished", Told(end));

        var next = await Play(player);
        Assert.Empty(next.List("NORMAL_MISSION"));
        Assert.Empty(next.List("CHARACTER_MISSION"));
        Assert.Equal("", Told(next));
        // Telling pays nothing more, so the count is still that of the battle.
        Assert.Equal(4, await Rewards());

        async Task<int> Rewards() =>
            (await world.Stored(player)).Presents.Waiting.Count(static present =>
                present.Reason == PresentReason.Mission
            );
    }

    [Fact]
    public async Task Panels_of_a_battle_are_told_after_the_event_and_before_those_of_the_sheet_that_runs_by_then()
    {
        await using var world = await TestWorld.Start();
        using var player = await world.EnterWith(record =>
        {
            NearlyFinish(record);
            // The second sheet doesn't start without a complete bingo card.
            record.Bingo.Cleared = BingoCard.Complete;
        });
        await Fight(world, player);

        await player.Send("Event/index");
        await player.Send("Event/startEvent");
        // A play within the event tells of no panel; the news from the battle has to wait.
        var inEvent = await Play(player);
        Assert.Equal((1, ""), (inEvent.Int("IN_EVENT"), Told(inEvent)));

        await player.Send("Mission/startPanelMission", ("SHEET_ID", 2));
        var newPanel = Array.FindIndex(Tables.Sheets[1].Panels, panel => panel.Condition == Condition.ScoreOnce);
        // This score clears a panel of the second sheet, yet the result tells only of the first. A
        // result names one sheet, so the new panel follows with the next play and the third has
        // nothing left.
        Assert.Equal($"sheet 1: {LastPanel}, finished", Told(await Play(player, "SCORE=900000")));
        Assert.Equal($"sheet 2: {newPanel}", Told(await Play(player)));
        Assert.Equal("", Told(await Play(player)));
    }

    static GameServerOptions WithWishForABattle(GameServerOptions options) =>
        options with
        {
            MasterFolder = TestMaster.CopyWith(
                options.DataFolder,
                "missions.json",
                $"\"id\": {Wish}, \"condition\": \"playTotal\"",
                $"\"id\": {Wish}, \"condition\": \"unionTotal\""
            ),
        };

    /// <summary>One more piece joined ends a mission, a panel, and with it the first sheet.</summary>
    static void NearlyFinish(PlayerRecord record)
    {
        record.Missions.Sheet = 1;
        var others = Tables.Normal.Concat(Tables.Daily.SelectMany(turns => turns)).Concat(Panels);
        // All else is marked as cleared, so that nothing but these two can turn up in the results.
        // Their values stand at one below the goal: 199 for a goal of 200.
        record.Missions.Cleared = [.. others.Except([Rung, Panels[LastPanel]]).Select(mission => mission.Id)];
        record.Missions.Values = new[] { Rung, Panels[LastPanel] }.ToDictionary(one => one.Id, one => one.Goal - 1);
    }

    static async Task<GameReply> Play(GameClient player, string figures = "") =>
        await player.EndPlay(await player.StartPlay(), figures);

    /// <summary>The panels that a play's result celebrates, by their places.</summary>
    static string Told(GameReply end)
    {
        // A result without news may lack the list or have an empty one, and both give the empty
        // text.
        if (!end.Has("CLEAR_PANEL_NO_LIST") || !end.List("CLEAR_PANEL_NO_LIST").Any())
            return "";
        var sheet = Assert.Single(end.List("PANEL_MISSION")).Int("SHEET_ID");
        var finished = end.Int("IS_PANEL_MISSION_ALL_CLEAR") == 1 ? ", finished" : "";
        return $"sheet {sheet}: {string.Join(' ', end.List("CLEAR_PANEL_NO_LIST"))}{finished}";
    }

    static async Task Fight(TestWorld world, GameClient player)
    {
        using var rival = await world.Enter("rival");
        var (own, other) = await BattleSocket.Start(player, rival);
        using (own)
        using (other)
        {
            // The order matters: the play must run before its end is sent, and each Expect waits
            // until the server has passed the other side's message on. The rival gives up, so the
            // player reports a win.
            await player.StartPlay("PLAY_MODE=3");
            await own.Send("gameover");
            await other.Expect("sync");
            await other.Send("gameover", new(IsGiveUp: true));
            await own.Expect("gameover");
            await player.EndBattle(isWin: true);
        }
    }
}
