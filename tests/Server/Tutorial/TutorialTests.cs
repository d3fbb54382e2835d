/*
 * Plays the tutorial through the server's commands and checks which steps are stored, which
 * missions are cleared and when the next step is granted. One test posts the steps itself, the
 * other changes characters and lets the server move the step. Each starts a world of its own, so
 * no progress is shared.
 */
using System.Text;
using Xunit;

namespace Server.Tests;

public class TutorialTests
{
    [Fact]
    public async Task The_lessons_are_saved_in_order_and_rewarded_once()
    {
        await using var world = await TestWorld.Start();
        using var player = await world.EnterAs("newcomer");
        var home = await player.Send("Home/index");
        Assert.Equal((0, 0), (home.Int("USER.TUTORIAL_STEP"), home.Int("FIRST_LOGIN_TODAY")));

        await player.Send("Home/setTutorialStep", ("TUTORIAL_STEP", 10));
        var saved = await player.Send("Home/setTutorialStep", ("TUTORIAL_STEP", 20), ("MISSION_CONDITIONS", 26));
        Assert.Equal(101, saved.Int("NORMAL_MISSION.0.NORMAL_MISSION_ID"));
        // The saves between have been refused, and the lessons went on.
        saved = await player.Send("Home/setTutorialStep", ("TUTORIAL_STEP", 60));
        Assert.Equal(3, saved.List("NORMAL_MISSION").Count());

        // A lesson that is played again from the help pages.
        saved = await player.Send("Home/setTutorialStep", ("TUTORIAL_STEP", 20), ("MISSION_CONDITIONS", 26));
        // Mission 101 was cleared by the same post before, so nothing is cleared twice, and the
        // stored step stays at 60.
        Assert.Empty(saved.List("NORMAL_MISSION"));
        home = await player.Send("Home/index");
        Assert.Equal((60, 4), (home.Int("USER.TUTORIAL_STEP"), home.Int("USER.PRESENT_NUM")));
        Assert.Equal(1, home.Int("GIFT.RECIEVE"));

        saved = await player.Send("Home/setTutorialStep", ("TUTORIAL_STEP", 80), ("MISSION_CONDITIONS", 31));
        Assert.Equal(0, saved.Int("GIFT.RECIEVE"));
        // A jump from step 80 to 150 is refused.
        Assert.Equal(302, (await player.Try("Home/setTutorialStep", ("TUTORIAL_STEP", 150))).Code);
    }

    [Fact]
    public async Task A_new_leader_and_a_new_companion_end_the_first_tutorial()
    {
        await using var world = await TestWorld.Start();
        var before = """{ "UserId": 100001, "Mid": "player", "TutorialStep": 110, "Leader": 1027, "Companion": 1001,""";
        var owned = """ "Characters": [{ "i": 1027 }, { "i": 1001 }, { "i": 1029 }] }""";
        // Keep comes before Enter, which would otherwise prepare a new player under this mid.
        await world.Keep(100001, "player", Encoding.UTF8.GetBytes(before + owned));
        using var player = await world.Enter();

        // At step 110 a new leader is needed, and this changes just the companion, from 1001 to
        // 1029.
        Assert.False((await Change(1027, 1029)).Has("TUTORIAL_STEP"));
        Assert.Equal(120, (await Change(1001, 1029)).Int("TUTORIAL_STEP"));
        // At step 120 it is the companion's turn, and this changes just the leader.
        Assert.False((await Change(1027, 1029)).Has("TUTORIAL_STEP"));
        Assert.Equal(130, (await Change(1027, 1001)).Int("TUTORIAL_STEP"));
        // Both change, but step 130 is already reached.
        Assert.False((await Change(1029, 1027)).Has("TUTORIAL_STEP"));
        Assert.Equal(1, (await player.Send("Home/index")).Int("FIRST_LOGIN_TODAY"));

        Task<GameReply> Change(int leader, int companion) =>
            player.Send("Character/change", ("CHARACTER_ID1", leader), ("CHARACTER_ID2", companion));
    }
}
