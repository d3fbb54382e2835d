using Xunit;

namespace Server.Tests;

public class InviteTests
{
    [Fact]
    public async Task Who_was_invited_is_not_offered_again_and_the_days_count_ends_with_the_day()
    {
        await using var world = await TestWorld.Start();
        using var player = await world.EnterWith(record =>
            record.Invites = new()
            {
                Count = 2,
                CountToday = 2,
                Day = DateOnly.FromDateTime(world.Now),
                Invited = [1, 2],
            }
        );
        var today = await player.Send("Friend/getInviteUserData");
        world.Now = world.Now.AddDays(1);
        var tomorrow = await player.Send("Friend/getInviteUserData");

        Assert.Equal("invitee-3", $"{today.List("INVITE_LIST").First().GetProperty("PROVIDER_KEY")}");
        Assert.Equal(
            (2, 0, 2),
            (today.Int("INVITE_COUNT_TODAY"), tomorrow.Int("INVITE_COUNT_TODAY"), tomorrow.Int("INVITE_COUNT"))
        );
    }
}
