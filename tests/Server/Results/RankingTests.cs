/*
 * Checks the weekly ranking as a client sees it: who is listed and in what order, when the week
 * turns, what a past week pays, and that a friend's best score of all time fits the one of the
 * week. Scores are set by preparing or editing a player's record, and weeks pass by moving
 * world.Now. Rows reduces a ranking reply to tuples of rank, key and score for the comparisons.
 */
using Server.Features;
using Xunit;

namespace Server.Tests;

public class RankingTests
{
    const string Ranking = "Ranking/getCurrentRankingData";

    /// <summary>More than any simulated friend ever scores.</summary>
    static readonly long Unbeaten = TestMaster.Data.FriendProfiles.Values.Max(SimulatedScores.Best) + 1;

    [Fact]
    public async Task Real_players_stand_among_the_simulated_ones_by_their_scores()
    {
        await using var world = await TestWorld.Start();
        // Unbeaten is one more than the best score of the strongest simulated friend, so the
        // champion has to take rank 1.
        await world.Server.PreparePlayer(new PreparedPlayer { Scores = new() { BestOfWeek = Unbeaten } }, "champion");
        using var regular = await world.EnterAs("regular");
        var score = (await world.Stored(regular)).Scores.BestOfWeek;

        var rows = Rows(await regular.Send(Ranking));
        Assert.Equal((1, "champion", Unbeaten), rows[0]);
        Assert.Contains(rows, row => row.Mid == regular.Mid && row.Score == score);
        Assert.Contains(rows, row => row.Mid.StartsWith("friend-"));
        // The sort is stable, so players with equal scores may stand in either order, while a
        // lower score above a higher one fails.
        Assert.Equal(rows.OrderByDescending(row => row.Score), rows);
        // Ranks run from 1 without gaps, even where scores are equal.
        Assert.Equal(Enumerable.Range(1, rows.Length), rows.Select(row => row.Rank));
    }

    [Fact]
    public async Task The_week_turns_on_Monday_and_leaves_the_player_listed_without_a_score()
    {
        await using var world = await TestWorld.Start();
        using var regular = await world.EnterAs("regular");
        var monday = Calendar.MondayOf(world.Now).AddDays(7).ToDateTime(TimeOnly.MinValue);

        world.Now = monday.AddSeconds(-90);
        Assert.Equal(90, (await regular.Send(Ranking)).Int("TIME_LEFT_SECONDS"));

        world.Now = monday;
        var fresh = await regular.Send(Ranking);
        // Midnight itself already belongs to the new week, which has its full 604,800 seconds
        // left.
        Assert.Equal(7 * 24 * 3600, fresh.Int("TIME_LEFT_SECONDS"));
        // At this first moment no simulated friend is listed, and the player stands alone with a
        // score of 0.
        Assert.Equal([(1, regular.Mid, 0)], Rows(fresh));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task Last_week_is_paid_once(bool isFirst)
    {
        var tables = TestMaster.Data.Ranking;
        // The second case scores exactly what the first reward asks for, so it also checks that
        // reaching a threshold is enough.
        var score = isFirst ? Unbeaten : tables.Scores[0].Score;
        var forPlace = isFirst ? tables.Places[0] : 0;
        // Takes the last reward whose threshold is not above the score, which relies on the table
        // being in ascending order.
        var forScore = tables.Scores.Last(reward => reward.Score <= score).Coins;
        await using var world = await TestWorld.Start();
        using var player = await world.EnterWith(record => record.Scores.BestOfWeek = score);
        world.Now = world.Now.AddDays(7);
        var first = await player.Send("Home/index");
        var second = await player.Send("Home/index");

        Assert.Equal(forScore, first.Int("RANKING_SCORE_REWARD.REWARD_SCORE.REWARD_AMOUNT"));
        Assert.Equal(0, second.Int("RANKING_SCORE_REWARD.IS_FIRST_LOGIN_THIS_WEEK"));
        // Read after both visits, so a second payment would double the sums.
        var box = (await world.Stored(player)).Presents.Waiting;
        Assert.Equal((forPlace, forScore), (Paid(PresentReason.Ranking), Paid(PresentReason.Score)));

        // The sum over no presents is 0, which matches forPlace when no reward for a place is due.
        int Paid(PresentReason reason) => box.Where(present => present.Reason == reason).Sum(present => present.Amount);
    }

    [Fact]
    public async Task A_friends_best_of_all_time_is_no_less_than_that_of_the_week()
    {
        await using var world = await TestWorld.Start();
        await world.Server.PreparePlayer("regular");
        using var hana = await world.Enter("hana");

        foreach (var (_, mid, score) in Rows(await hana.Send(Ranking)).Where(row => row.Mid != hana.Mid))
        {
            var best = await hana.Send("Ranking/getHighScoreOfSpecifiedUser", ("USER_KEY", mid));
            Assert.True(best.Int("USER_HIGH_SCORE.SCORE") >= score, mid);
        }
    }

    static (int Rank, string Mid, long Score)[] Rows(GameReply ranking) =>
        [
            .. ranking
                .List("RANKING_LIST")
                .Select(row => (row.Int("RANK"), row.Text("MID"), row.GetProperty("SCORE").GetInt64())),
        ];
}
