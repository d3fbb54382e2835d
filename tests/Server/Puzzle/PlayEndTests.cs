using Server.Features;
using Xunit;

namespace Server.Tests;

public class PlayEndTests
{
    static readonly DateTime Tuesday = new(2026, 4, 7, 12, 0, 0);

    static PuzzleTables Tables => TestMaster.Data.Puzzle;

    [Fact]
    public async Task A_play_is_paid_once_with_its_bonuses_even_across_a_restart()
    {
        await using var world = await TestWorld.Start();
        using var before = await world.EnterAs("regular");
        var start = await before.StartPlay("BOOST1=1&BOOST2=1");
        await world.Restart();
        using var player = await world.Enter(before.Mid);

        var end = await player.EndPlay(start, "SCORE=400000");

        // The player is at level 20, and has a ticket only for the first boost.
        var (ofLevel, ofBoost) = (400 * 20 * Tables.Level.ScoreBonus, 400 * Tables.Boosts[0].ScoreBonus);
        var score = 400_000 + ofLevel + ofBoost;
        var coins = 24_000 - Tables.Boosts[1].Price;
        var coinsAfter = coins + 200 + 200 * Tables.Boosts[1].CoinBonus / 1000;
        Assert.Equal((ofLevel, ofBoost), (end.Int("LV_SCORE_BONUS"), end.Int("BOOST_SCORE")));
        Assert.Equal(($"{score}", 1), (end.Text("SCORE_RESULT.SCORE"), end.Int("SCORE_RESULT.IS_HIGHSCORE")));
        Assert.Equal((coins, coinsAfter), (end.Int("USER_COIN_BEFORE"), end.Int("USER_COIN_AFTER")));
        Assert.Equal(end.Whole.ToString(), (await player.EndPlay(start, "SCORE=400000")).Whole.ToString());
        Assert.Equal(803, (await player.EndPlay(start, "SCORE=400001")).Code);
        var home = await player.Send("Home/index");
        Assert.Equal((coinsAfter, 241), ((await player.Balances()).Coins, home.Int("RECORD.TOTAL_PLAY_TIMES")));
        Assert.Equal((score, score), (home.Int("RECORD.ALL_HIGH_SCORE"), home.Int("RECORD.CURRENT_HIGH_SCORE")));
        Assert.Equal((14, 5230), (home.Int("RECORD.MAX_CHAIN"), home.Int("RECORD.TOTAL_BOMB_COUNT")));
    }

    [Fact]
    public async Task A_play_that_was_given_up_for_another_is_not_paid()
    {
        await using var world = await TestWorld.Start();
        using var player = await world.Enter();
        var (dropped, running) = (await player.StartPlay(), await player.StartPlay());

        Assert.Equal(803, (await player.EndPlay(dropped)).Code);
        Assert.Equal(0, (await player.EndPlay(running)).Code);
    }

    [Theory]
    [InlineData("SCORE=-1", false)]
    [InlineData("PLAY_MODE=2", false)]
    [InlineData("CHARACTER_ID2=1027", false)]
    [InlineData("CHARACTER_ID5=7000", false)]
    [InlineData("EVENT_PIECE_ID_CSV=8001", false)]
    [InlineData("SCORE=9223372036854775807", true)]
    [InlineData("COIN=9223372036854775807", true)]
    [InlineData("USER_EXP=121", true)]
    [InlineData("EXP1=2147483647", true)]
    [InlineData("MAX_CHAIN=50", true)]
    [InlineData("BOMB_COUNT=2147483647&CHARACTER_UNION1=2147483647&CHARACTER_UNION2=2147483647", true)]
    public async Task Absurd_figures_are_refused_unless_a_debug_panel_may_have_made_them(string figures, bool panelCan)
    {
        foreach (var isDeveloper in (bool[])[false, true])
        {
            await using var world = await TestWorld.Start(isDeveloper ? TestWorld.AsDeveloper : null);
            using var player = await world.EnterAs("regular");
            var start = await player.StartPlay("BOOST1=1&BOOST2=1");

            var end = await player.EndPlay(start, figures);

            Assert.Equal(isDeveloper && panelCan ? 0 : 302, end.Code);
            end = end.Code == 0 ? end : await player.EndPlay(start);
            Assert.True(long.Parse(end.Text("SCORE_RESULT.SCORE")) > 0);
            Assert.True(end.Int("USER_COIN_AFTER") > end.Int("USER_COIN_BEFORE"));
        }
    }

    [Theory]
    [InlineData(0, 120, 50)]
    [InlineData(1, 240, 50)]
    [InlineData(4, 120, 100)]
    public async Task Experience_counts_twice_on_its_campaign_days(int daysAfterTuesday, int playerExp, int leaderExp)
    {
        await using var world = await TestWorld.Start(now: Tuesday.AddDays(daysAfterTuesday));
        using var player = await world.Enter();

        var end = await player.EndPlay(await player.StartPlay());

        Assert.Equal((120, playerExp), (end.Int("USER_DELTA_EXP_WITHOUT_CAMPAIGN"), end.Int("USER_EXP_AFTER")));
        Assert.Equal((0, leaderExp), (end.Int("CHARACTER1_BEFORE.EXP"), end.Int("CHARACTER1_AFTER.EXP")));
        Assert.Equal(playerExp > 120, end.Int("IS_IN_CAMPAIGN_USER_EXP") == 1);
        Assert.Equal(leaderExp * 2, end.Int("CAMPAIGN_CHARACTER_EXP_RATE"));
        Assert.False(end.Has("CHARACTER3_AFTER"));
    }

    [Fact]
    public async Task Even_the_weakest_play_can_bring_a_level_with_hearts_and_opals_in_the_box()
    {
        var gains = Tables.Level;
        await using var world = await TestWorld.Start(TestWorld.WithoutFriendsHearts);
        using var player = await world.EnterWith(record => record.Exp = TestMaster.Data.Levels.Player[1] - 1);
        var (hearts, coins, opals) = await player.Balances();
        var presents = (await player.Send("Home/index")).Int("USER.PRESENT_NUM");

        var end = await player.EndPlay(await player.StartPlay(), "SCORE=0");

        Assert.Equal((1, 2), (end.Int("USER_LV_BEFORE"), end.Int("USER_LV_AFTER")));
        Assert.Equal((gains.Hearts, gains.Opals), (end.Int("LV_UP_HEART"), end.Int("LV_UP_OPAL")));
        Assert.Equal(0, end.Int("SCORE_RESULT.IS_HIGHSCORE"));
        Assert.Equal(hearts - 1 + gains.Hearts, end.Int("AP"));
        Assert.Equal((end.Int("AP"), coins + 200, opals), await player.Balances());
        Assert.Equal(presents + 1, (await player.Send("Home/index")).Int("USER.PRESENT_NUM"));
    }

    [Fact]
    public async Task Hearts_of_a_level_that_do_not_fit_wait_in_the_box()
    {
        await using var world = await TestWorld.Start(TestWorld.WithoutFriendsHearts);
        using var player = await world.EnterWith(record =>
            (record.Exp, record.Hearts.Count) = (TestMaster.Data.Levels.Player[1] - 1, Hearts.Max)
        );

        var end = await player.EndPlay(await player.StartPlay(), "SCORE=0");

        Assert.Equal(Hearts.Max, end.Int("AP"));
        var rest = (await player.Box()).Where(present => present.Type == ObjectType.Heart);
        Assert.Equal(Tables.Level.Hearts - 1, rest.Sum(present => present.Amount));
    }

    [Theory]
    [InlineData(PassiveWhat.TotalScore, "PASSIVE_SKILL_SCORE_BONUS", 10_000)]
    [InlineData(PassiveWhat.TotalCoins, "PASSIVE_SKILL_COIN_BONUS", 200)]
    [InlineData(PassiveWhat.PlayerExp, "PASSIVE_SKILL_EXP_BONUS", 120)]
    public async Task The_companion_of_the_start_adds_its_passive_skill(PassiveWhat what, string key, int bare)
    {
        await using var world = await TestWorld.Start();
        using var player = await world.EnterAs("veteran");
        var companion = TestMaster.Data.Characters.Values.First(one => one.Passive.What == what && one.Id != 1001);
        await player.Send("Character/change", ("CHARACTER_ID1", 1001), ("CHARACTER_ID2", companion.Id));
        var start = await player.StartPlay();
        await player.Send("Character/change", ("CHARACTER_ID1", companion.Id), ("CHARACTER_ID2", 1001));

        var end = await player.EndPlay(start);

        var (score, coins) = (end.Int("PASSIVE_SKILL_SCORE_BONUS"), end.Int("PASSIVE_SKILL_COIN_BONUS"));
        var exp = end.Int("PASSIVE_SKILL_EXP_BONUS");
        Assert.Equal(bare * companion.Passive.Ratio / 1000, end.Int(key));
        Assert.Equal(end.Int(key), score + coins + exp);
        Assert.Equal($"{10_000 + 10 * 100 * Tables.Level.ScoreBonus + score}", end.Text("SCORE_RESULT.SCORE"));
        Assert.Equal(200 + coins, end.Int("USER_COIN_AFTER") - end.Int("USER_COIN_BEFORE"));
        Assert.Equal(120 + exp, end.Int("USER_DELTA_EXP_WITHOUT_CAMPAIGN"));
    }

    [Fact]
    public async Task A_play_tells_of_the_friend_it_overtook_and_counts_for_missions_and_bingo()
    {
        await using var world = await TestWorld.Start();
        using var player = await world.Enter();

        var first = await player.EndPlay(await player.StartPlay(), "SCORE=90000000");
        var second = await player.EndPlay(await player.StartPlay(), "SCORE=95000000");

        Assert.Equal((1, 2), (first.Int("RANK_UP.SELF_RANK"), first.Int("RANK_UP.TARGET_RANK")));
        Assert.False(second.Has("RANK_UP"));
        Assert.NotEmpty(first.List("NORMAL_MISSION"));
        Assert.Empty(Ids(first, "NORMAL_MISSION").Intersect(Ids(second, "NORMAL_MISSION")));
        Assert.Equal((await player.Send("Home/index")).Text("MISSION"), second.Text("MISSION"));
        Assert.Equal(4, first.Int("BEGINNER_BINGO_CLEAR"));

        static IEnumerable<int> Ids(GameReply reply, string list) =>
            reply.List(list).Select(row => row.Int("NORMAL_MISSION_ID"));
    }

    [Fact]
    public async Task Cleared_panels_are_named_by_their_places_on_the_sheet()
    {
        await using var world = await TestWorld.Start();
        var missions = TestMaster.Data.Missions;
        var panels = missions.Sheets[0].Panels;
        var open = Array.FindIndex(panels, panel => panel.Condition is Condition.ScoreOnce or Condition.ScoreTotal);
        using var player = await world.EnterWith(record =>
        {
            record.Missions.Sheet = 1;
            record.Missions.Cleared = [.. missions.All().Select(mission => mission.Id)];
            record.Missions.Cleared.Remove(panels[open].Id);
        });

        var end = await player.EndPlay(await player.StartPlay(), "SCORE=90000000");
        var next = await player.EndPlay(await player.StartPlay());

        Assert.Equal(open, Assert.Single(end.List("CLEAR_PANEL_NO_LIST")).GetInt32());
        Assert.Equal(panels.Length, end.List("PANEL_MISSION.0.PANEL_LIST").Count());
        Assert.Equal((1, false), (end.Int("IS_PANEL_MISSION_ALL_CLEAR"), next.Has("IS_PANEL_MISSION_ALL_CLEAR")));
    }

    [Fact]
    public async Task A_trial_borrows_the_friends_leader_and_pays_but_sets_no_record()
    {
        await using var world = await TestWorld.Start();
        using var player = await world.EnterAs("veteran");
        var friend = TestMaster.Data.FriendProfiles.Values.First();
        var start = await player.StartPlay($"PLAY_MODE=2&FRIEND_ID={friend.Id}&FRIEND_CHARACTER_ID={friend.Leader}");

        var end = await player.EndPlay(start, "PLAY_MODE=2&SCORE=90000000");

        Assert.Equal((friend.Leader, 98), (start.Kinds()[0], start.Int("USER.AP")));
        Assert.Equal((0, "12345670"), (end.Int("SCORE_RESULT.IS_HIGHSCORE"), end.Text("SCORE_RESULT.allHighScore")));
        Assert.True(end.Int("USER_COIN_AFTER") > end.Int("USER_COIN_BEFORE"));
        Assert.False(end.Has("RANK_UP") || end.Has("CHARACTER1_AFTER"));
        Assert.Empty(end.List("NORMAL_MISSION"));
    }

    [Theory]
    [InlineData(40, 200, 60)]
    [InlineData(60, 0, 60)]
    [InlineData(150, 0, 150)]
    public async Task A_lesson_costs_no_heart_and_pays_once_in_the_first_tutorial(int step, int coins, int nextStep)
    {
        await using var world = await TestWorld.Start();
        using var player = await world.EnterWith(record => record.TutorialStep = step);

        var start = await player.StartPlay("PLAY_MODE=4");
        var end = await player.EndPlay(start, "PLAY_MODE=4");

        Assert.Equal((5, coins), (start.Int("USER.AP"), end.Int("USER_COIN_AFTER") - end.Int("USER_COIN_BEFORE")));
        Assert.Equal(nextStep, (await player.Send("Home/index")).Int("USER.TUTORIAL_STEP"));
    }
}
