using Server.Features;
using Xunit;

namespace Server.Tests;

public class SimulatedScoreTests
{
    static readonly DateOnly Monday = new(2026, 4, 6);

    [Fact]
    public void A_friends_best_score_only_grows_as_the_week_goes_by_and_ends_as_the_weeks_result()
    {
        foreach (var friend in TestMaster.Data.FriendProfiles.Values)
        {
            var hours = Enumerable.Range(0, 7 * 24).Select(hour => Monday.ToDateTime(new(0, 30)).AddHours(hour));
            var scores = hours.Select(hour => SimulatedScores.BestOfWeek(friend, Monday, hour)).ToList();
            Assert.Equal(0, scores[0]);
            Assert.Equal(scores.Order(), scores);
            Assert.True(scores.Distinct().Count() > 1);
            Assert.Equal(SimulatedScores.BestOfWeek(friend, Monday, DateTime.MaxValue), scores[^1]);
            Assert.InRange(scores[^1], friend.Score / 2, friend.Score * 2);
        }
    }

    [Fact]
    public void Another_week_has_another_order()
    {
        var orders = Enumerable.Range(0, 4).Select(week => string.Join(' ', Order(Monday.AddDays(7 * week))));
        Assert.True(orders.Distinct().Count() > 1);
    }

    static IEnumerable<int> Order(DateOnly monday) =>
        TestMaster
            .Data.FriendProfiles.Values.OrderByDescending(friend =>
                SimulatedScores.BestOfWeek(friend, monday, DateTime.MaxValue)
            )
            .Select(friend => friend.Id);
}
