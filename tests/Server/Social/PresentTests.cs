using Server.Features;
using Xunit;

namespace Server.Tests;

public class PresentTests
{
    const int Souta = 2;

    static readonly int[] Gods = TestMaster.Data.Presents.GiftCharacters;

    [Fact]
    public async Task Nobody_takes_a_present_twice_or_out_of_another_box()
    {
        await using var world = await TestWorld.Start();
        using var owner = await world.EnterAs("regular");
        using var thief = await world.Enter("thief");
        var coins = (await owner.Box()).Single(present => present.Type == ObjectType.Coin);

        Assert.Equal(1601, (await thief.Receive(coins)).Code);
        Assert.Equal(24_500, (await owner.Receive(coins)).Int("USER_SECOND_COIN.TOTAL"));
        Assert.Equal(1601, (await owner.Receive(coins)).Code);
    }

    [Theory]
    [InlineData(3599, true)]
    [InlineData(3600, false)]
    public async Task A_friends_heart_brings_coins_for_an_hour(int seconds, bool brings)
    {
        var bonus = brings ? TestMaster.Data.Presents.HeartBonus : 0;
        await using var world = await TestWorld.Start(TestWorld.WithoutFriendsHearts);
        using var player = await world.EnterWith(record =>
        {
            record.Coins.Free = 0;
            record.Presents.TryAddFromFriend(new() { Type = ObjectType.Heart }, Souta, world.Now);
            record.Presents.TryAddFromFriend(new() { Type = ObjectType.Heart }, Souta, world.Now);
            record.Presents.Add(new() { Type = ObjectType.Heart }, PresentReason.Mission, world.Now);
        });
        world.Now = world.Now.AddSeconds(seconds);
        await player.Receive((await player.Box())[^1]);
        await player.Send("Present/receiveAll");
        var stored = await world.Stored(player);
        Assert.Equal((Hearts.Full + 3, 2 * bonus), (stored.Hearts.Count, stored.Coins.Total));
    }

    [Fact]
    public async Task Hearts_that_do_not_fit_stay_in_the_box()
    {
        await using var world = await TestWorld.Start();
        using var player = await world.EnterWith(record =>
        {
            record.Hearts.Count = Hearts.Max - 2;
            record.Presents.Add(new() { Type = ObjectType.Heart, Amount = 10 }, PresentReason.Mission, world.Now);
        });
        Assert.Equal(Hearts.Max, (await player.Send("Present/receiveAll")).Int("AP"));
        var rest = Assert.Single(await player.Box());
        Assert.Equal(8, rest.Amount);
        Assert.Equal((1603, 1603), ((await player.Receive(rest)).Code, (await player.Try("Present/receiveAll")).Code));
    }

    [Fact]
    public async Task Who_has_no_room_for_more_hearts_can_still_give_one_to_a_friend_who_begs()
    {
        await using var world = await TestWorld.Start();
        using var player = await world.EnterWith(record =>
        {
            record.Hearts.Count = Hearts.Max;
            record.Presents.TryAddFromFriend(new() { Type = ObjectType.Beg, Id = Souta }, Souta, world.Now);
        });
        Assert.Equal(Hearts.Max, (await player.Receive(Assert.Single(await player.Box()))).Int("AP"));
        var inReturn = Assert.Single(await player.Box());
        Assert.Equal((ObjectType.Heart, 1), (inReturn.Type, inReturn.Amount));
    }

    [Fact]
    public async Task Gifts_hold_the_gods_until_both_are_complete_and_coins_from_then_on()
    {
        const int Gifts = 30;
        await using var world = await TestWorld.Start();
        using var player = await world.EnterWith(record =>
            record.Presents.Add(new() { Type = ObjectType.Mystery, Amount = Gifts }, PresentReason.Social, world.Now)
        );
        var bundle = Assert.Single(await player.Box());
        List<string> outcomes = [];
        for (var i = 0; i < Gifts; i++)
        {
            var reply = await player.Receive(bundle);
            outcomes.Add(((string[])["NEW_CHARACTER", "ADD_EXP_CHARACTER", "FORCED_CHANGE"]).Single(reply.Has));
        }

        var stored = await world.Stored(player);
        Assert.All(Gods, god => Assert.Equal(0, stored.Find(god)!.MissingSkillExp(TestMaster.Data)));
        Assert.Equal(Gods.Length, outcomes.Count(outcome => outcome == "NEW_CHARACTER"));
        var consoled = outcomes.SkipWhile(outcome => outcome != "FORCED_CHANGE").ToArray();
        Assert.Equal(["FORCED_CHANGE"], consoled.Distinct());
        var consolation = TestMaster.Data.Presents.Consolation;
        Assert.Equal(TestMaster.Data.NewAccount.Coins + consolation * consoled.Length, stored.Coins.Total);
    }

    [Fact]
    public async Task The_bingo_cell_is_cleared_by_one_present_and_by_all_at_once()
    {
        await using var world = await TestWorld.Start();
        using var one = await world.Enter("one");
        using var all = await world.Enter("all");
        await one.Send("Home/index");
        await all.Send("Home/index");

        Assert.Equal(5, (await one.Receive((await one.Box())[0])).Int("BEGINNER_BINGO_CLEAR"));
        Assert.Equal(5, (await all.Send("Present/receiveAll")).Int("BEGINNER_BINGO_CLEAR"));
    }

    [Fact]
    public void A_full_box_keeps_its_size_and_every_reward()
    {
        var (box, now, master) = (new PresentBox(), new DateTime(2026, 4, 4), TestMaster.Data);
        for (var friend = 1; !box.IsFull; friend++)
            box.TryAddFromFriend(
                new() { Type = friend % 2 == 0 ? ObjectType.Heart : ObjectType.Beg, Id = friend % 2 * friend },
                friend,
                now
            );
        Reward[] rewards =
        [
            new() { Type = ObjectType.Opal, Amount = 5 },
            .. master.Items.Keys.Select(id => new Reward { Type = ObjectType.Item, Id = id }),
            .. master.Furniture.Keys.Take(70).Select(id => new Reward { Type = ObjectType.Furniture, Id = id }),
        ];
        for (var round = 0; round < 3; round++)
        {
            Array.ForEach(rewards, reward => box.Add(reward, PresentReason.Event, now));
            box.AddGift(new() { Friend = Souta, When = now });
        }

        Assert.Equal(PresentBox.Capacity, box.Waiting.Count);
        Assert.All(rewards, reward => Assert.Equal(3 * reward.Amount, AmountOf(reward.Type, reward.Id)));
        Assert.Equal((3, 50), (AmountOf(ObjectType.Mystery, 0), AmountOf(ObjectType.Heart, 0)));

        int AmountOf(ObjectType type, int id) =>
            box.Waiting.Where(present => (present.Type, present.ObjectId) == (type, id)).Sum(present => present.Amount);
    }

    [Fact]
    public async Task After_a_year_of_unopened_presents_the_record_is_small_and_no_gift_is_lost()
    {
        await using var world = await TestWorld.Start();
        using var player = await world.Enter();
        var gifts = 0;
        for (var day = 0; day < 365; day++)
        {
            world.Now = world.Now.AddDays(1);
            await player.Send("Home/index");
            await player.Send("Room/setGiftRecieved");
            gifts += (await player.Send("Room/openMysteryGift")).List("RECIEVE_DATA").Count();
        }

        var box = await player.Box();
        Assert.Equal(PresentBox.Capacity, box.Length);
        Assert.InRange(gifts, 52, 54);
        Assert.Equal(gifts, box.Where(present => present.Type == ObjectType.Mystery).Sum(present => present.Amount));
        Assert.InRange((await world.Stored(player)).Save().Length, 1, 12_000);
        Assert.Equal(0, (await player.Try("Present/receiveAll")).Code);
    }
}
