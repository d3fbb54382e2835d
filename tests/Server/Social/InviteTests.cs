using Server.Features;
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

        Assert.Equal("invitee-3", today.Text("INVITE_LIST.0.PROVIDER_KEY"));
        Assert.Equal(
            (2, 0, 2),
            (today.Int("INVITE_COUNT_TODAY"), tomorrow.Int("INVITE_COUNT_TODAY"), tomorrow.Int("INVITE_COUNT"))
        );
    }

    [Fact]
    public async Task Each_person_is_invited_once_whatever_the_client_claims_and_all_rewards_arrive()
    {
        await using var world = await TestWorld.Start(TestWorld.WithoutFriendsHearts);
        using var player = await world.Enter();
        List<int> milestones = [];
        for (var person = 1; person <= 30; person++)
        {
            var reply = await Invite($"invitee-{person}");
            if (reply.Int("PRESENT.OBJECT_TYPE") != 0)
                milestones.Add(reply.Int("INVITE_COUNT"));
        }

        Assert.Equal([5, 15, 30], milestones);
        Assert.Equal((601, 601), ((await Invite("invitee-1")).Code, (await Invite("friend-mio")).Code));
        Assert.Equal(
            [(ObjectType.Opal, 25), (ObjectType.Coin, 6000), (ObjectType.Item, 1)],
            (await player.Box()).GroupBy(row => row.Type, (type, rows) => (type, rows.Sum(row => row.Amount))).Order()
        );

        Task<GameReply> Invite(string key) =>
            player.Try("Friend/invite", ("PROVIDER_KEY", key), ("INVITE_COUNT", 4), ("INVITE_COUNT_TODAY", 0));
    }
}
