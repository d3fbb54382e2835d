using Server.Features;
using Xunit;

namespace Server.Tests;

public class HeartTests
{
    const int Souta = 2;

    [Fact]
    public async Task A_heart_reaches_a_real_friend_and_the_next_has_to_wait_an_hour()
    {
        await using var world = await TestWorld.Start(TestWorld.WithoutFriendsHearts);
        using var taro = await world.Enter("taro");
        using var hana = await world.Enter("hana");
        var (taroId, hanaId) = ((await world.Stored(taro)).UserId, (await world.Stored(hana)).UserId);

        var sent = await Send(hana, taroId, taro.Mid);
        Assert.Equal(3600, sent.Int("SEND_REST_SECONDS"));
        Assert.Equal(3, sent.Int("BEGINNER_BINGO_CLEAR"));

        world.Now = world.Now.AddMinutes(59);
        Assert.Equal(602, (await Send(hana, taroId, taro.Mid)).Code);
        var rests = (await hana.Send("Ranking/getCurrentRankingData"))
            .List("FRIEND_LIST")
            .Select(row => (Id: row.Int("FRIEND_USER_ID"), Seconds: row.Int("PRESENT_REST_SECONDS")));
        Assert.Equal([(taroId, 60)], rests.Where(row => row.Seconds > 0));

        world.Now = world.Now.AddMinutes(1);
        Assert.Equal(0, (await Send(hana, taroId, taro.Mid)).Code);
        Assert.Equal(2, await HeartsFrom(hanaId, world, taro));
    }

    [Fact]
    public async Task A_simulated_friend_returns_the_first_heart_of_each_day()
    {
        await using var world = await TestWorld.Start();
        using var hana = await world.Enter("hana");
        foreach (var (hours, before, after) in (ValueTuple<int, int, int>[])[(0, 0, 1), (1, 1, 1), (24, 1, 2)])
        {
            world.Now = world.Now.AddHours(hours);
            await Send(hana, Souta, "friend-souta");
            world.Now = world.Now.AddMinutes(1);
            Assert.Equal(before, await HeartsFrom(Souta, world, hana));
            world.Now = world.Now.AddMinutes(19);
            Assert.Equal(after, await HeartsFrom(Souta, world, hana));
        }
    }

    [Fact]
    public async Task A_heart_that_cannot_arrive_is_refused_and_begins_no_rest()
    {
        await using var world = await TestWorld.Start();
        using var full = await world.EnterWith(player =>
        {
            while (!player.Presents.IsFull)
                player.Presents.TryAddFromFriend(new() { Type = ObjectType.Heart }, Souta, world.Now);
        });
        using var hana = await world.Enter("hana");

        Assert.Equal(603, (await Send(hana, (await world.Stored(full)).UserId, full.Mid)).Code);
        Assert.Equal(302, (await Send(hana, Souta, "friend-mio")).Code);
        Assert.Equal(302, (await Send(hana, (await world.Stored(hana)).UserId, hana.Mid)).Code);
        Assert.Empty((await world.Stored(hana)).Friends);
    }

    static Task<GameReply> Send(GameClient sender, int friend, string mid) =>
        sender.Try("Friend/sendHeart", ("FRIEND_USER_ID", friend), ("FRIEND_MID", mid));

    static async Task<int> HeartsFrom(int friend, TestWorld world, GameClient player)
    {
        await player.Send("Home/index");
        return (await world.Stored(player)).Presents.Waiting.Count(present => present.Friend == friend);
    }
}
