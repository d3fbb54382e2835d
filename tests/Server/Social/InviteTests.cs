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
        var tables = TestMaster.Data.Invitations;
        await using var world = await TestWorld.Start(TestWorld.WithoutFriendsHearts);
        using var player = await world.Enter();
        List<int> milestones = [];
        for (var person = 1; person <= tables.People.Length; person++)
        {
            var reply = await Invite($"invitee-{person}");
            if (reply.Int("PRESENT.OBJECT_TYPE") != 0)
                milestones.Add(reply.Int("INVITE_COUNT"));
        }

        Assert.Equal(tables.Milestones.Select(milestone => milestone.Count), milestones);
        Assert.Equal((601, 601), ((await Invite("invitee-1")).Code, (await Invite("friend-mio")).Code));
        var rewards = tables.Milestones.Select(milestone => (milestone.Reward.Type, milestone.Reward.Amount));
        var coins = (ObjectType.Coin, tables.People.Length * tables.Coins);
        Assert.Equal(Sums(rewards.Append(coins)), Sums((await player.Box()).Select(row => (row.Type, row.Amount))));

        static IEnumerable<(ObjectType, int)> Sums(IEnumerable<(ObjectType Type, int Amount)> things) =>
            things.GroupBy(thing => thing.Type, (type, rows) => (type, rows.Sum(row => row.Amount))).Order();

        Task<GameReply> Invite(string key) =>
            player.Try("Friend/invite", ("PROVIDER_KEY", key), ("INVITE_COUNT", 4), ("INVITE_COUNT_TODAY", 0));
    }
}
