using Server.Features;
using Xunit;

namespace Server.Tests;

/// <summary>The daily hearts and requests of simulated friends, which no timer sends.</summary>
public class DeliveryTests
{
    static readonly DateTime Midnight = new(2026, 4, 4);
    static readonly int HeartsPerDay = TestMaster.Data.FriendProfiles.Values.Count(friend => friend.SendsHearts);

    [Fact]
    public async Task The_same_hearts_arrive_however_often_the_player_looks()
    {
        var once = await PresentsAfter([48]);
        Assert.Equal(2 * HeartsPerDay, CountHearts(once));
        Assert.Equal(once, await PresentsAfter([.. Enumerable.Range(1, 48)]));
    }

    [Theory]
    [InlineData(new[] { 6 }, 0)]
    [InlineData(new[] { 30 * 24 }, 2)]
    [InlineData(new[] { 24, 6, 24 }, 1)]
    [InlineData(new[] { 365 * 24, 0, 24 }, 3)]
    public async Task Hearts_come_for_two_days_back_at_most_and_not_again_when_the_clock_goes_back(
        int[] hours,
        int days
    ) => Assert.Equal(days * HeartsPerDay, CountHearts(await PresentsAfter(hours)));

    [Fact]
    public async Task A_full_box_takes_no_more() =>
        Assert.Equal(
            PresentBox.Capacity,
            (await PresentsAfter([.. Enumerable.Range(1, 30).Select(day => 24 * day)])).Length
        );

    static int CountHearts(string[] presents) => presents.Count(present => present.Contains(nameof(ObjectType.Heart)));

    /// <summary>
    /// Kinds, senders and times in the box of a player who signs up at midnight and looks in at these hours after it.
    /// </summary>
    static async Task<string[]> PresentsAfter(int[] hours)
    {
        await using var world = await TestWorld.Start(now: Midnight);
        using var player = await world.Enter();
        string[] presents = [];
        foreach (var hour in hours)
        {
            world.Now = Midnight.AddHours(hour);
            presents = [.. (await player.Send("Probe/presents")).List("PRESENTS").Select(row => $"{row}")];
        }
        return presents;
    }
}
