using Server.Features;
using Xunit;

namespace Server.Tests;

public class RoomTests
{
    const int Leader = 1027;
    const int Candy = 1;
    const int Cake = 2;
    const int BadValue = 302;

    static readonly DateTime Wednesday = new(2026, 4, 1, 12, 0, 0);
    static readonly RoomRules Rules = TestMaster.Data.Room;

    [Fact]
    public async Task Only_the_first_stroke_of_a_day_counts_and_a_new_level_is_told_once()
    {
        await using var world = await TestWorld.Start();
        using var player = await world.Enter();
        var days = TestMaster.Data.Levels.Intimacy[1] / Rules.StrokeIntimacy;
        List<string> told = [];

        for (var day = 1; day <= days; day++)
        {
            world.Now = Wednesday.AddDays(day);
            await player.Enter();
            for (var stroke = 0; stroke < 3; stroke++)
            {
                var reply = await Care(player, Features.Care.Stroke);
                Assert.Equal(day * Rules.StrokeIntimacy, reply.Int("CHARACTER_DATA.INTIMACY_POINT"));
                Assert.Equal(1, reply.Int("CHARACTER_DATA.IS_TOUCHED"));
                told.AddRange(
                    reply.List("CHARACTER_ACTION_RELEASE_LIST").Select(row => $"{day}:{row.GetProperty("LV")}")
                );
            }
        }

        Assert.Equal([$"{days}:2"], told);
    }

    [Fact]
    public async Task A_gift_of_candy_takes_one_and_no_intimacy_comes_without_one()
    {
        var candy = TestMaster.Data.Sweets[Candy];
        await using var world = await TestWorld.Start();
        using var player = await world.EnterWith(record => record.Sweets[Candy] = 10);

        var eaten = await Care(player, Features.Care.Candy);
        Assert.Equal(candy.Satiety, eaten.Int("CHARACTER_DATA.SATIETY"));
        Assert.Equal(9, Of(await Count(player, Candy), Candy, "AMOUNT"));

        // A client that never asks for the count pays all the same.
        for (var left = 9; left > 0; left--)
            eaten = await Care(player, Features.Care.Candy);
        Assert.Equal(Math.Min(10 * candy.Satiety, 100), eaten.Int("CHARACTER_DATA.SATIETY"));
        Assert.Equal(10 * candy.Intimacy, eaten.Int("CHARACTER_DATA.INTIMACY_POINT"));
        Assert.Equal(BadValue, (await Care(player, Features.Care.Candy)).Code);
    }

    [Fact]
    public async Task A_cake_rests_for_some_hours()
    {
        var rest = TestMaster.Data.Sweets[Cake].RestSeconds;
        await using var world = await TestWorld.Start();
        using var player = await world.EnterWith(record => record.Sweets[Cake] = 3);
        await Care(player, Features.Care.Cake);
        Assert.Equal(rest, Of(await Count(player, Cake), Cake, "REST_TIME"));

        world.Now = world.Now.AddSeconds(rest - 0.5);
        Assert.Equal(1, Of(await player.Send("Room/updateSweetsData"), Cake, "REST_TIME"));
        Assert.Equal(BadValue, (await Care(player, Features.Care.Cake)).Code);
        Assert.Equal(BadValue, (await Count(player, Cake)).Code);

        world.Now = world.Now.AddSeconds(1);
        var rested = await player.Send("Room/updateSweetsData");
        Assert.Equal((0, 2), (Of(rested, Cake, "GIVEN"), Of(rested, Cake, "AMOUNT")));
    }

    [Theory]
    [InlineData("Room/setGiftRecieved", "")]
    [InlineData("Room/touchFriendCharacter", "FRIEND_ID=1")]
    public async Task A_gift_is_given_once_a_day_however_often_it_is_asked_for(string command, string values)
    {
        await using var world = await TestWorld.Start(TestWorld.WithoutFriendsHearts);
        using var player = await world.Enter();
        List<int> presents = [];

        foreach (var hours in (int[])[0, 0, 0, 24, 0])
        {
            world.Now = world.Now.AddHours(hours);
            await player.Enter();
            presents.Add((await player.Send(command, GameClient.Values(values))).Int("PRESENT_NUM"));
        }

        Assert.Equal([1, 1, 1, 2, 2], presents);
    }

    [Fact]
    public async Task A_cake_may_bring_a_bonus_with_the_next_gift_and_only_with_that()
    {
        await using var world = await TestWorld.Start(options =>
            options with
            {
                // The table's own number becomes a remark.
                MasterFolder = TestMaster.CopyWith(options.DataFolder, "room.json", "Percent\": ", "Percent\": 100 //"),
            }
        );
        using var player = await world.Enter();
        await Care(player, Features.Care.Cake);
        Assert.True((await player.Send("Room/setGiftRecieved")).Has("BONUS_GIFT"));

        world.Now = world.Now.AddDays(1);
        await player.Enter();
        Assert.False((await player.Send("Room/setGiftRecieved")).Has("BONUS_GIFT"));
    }

    [Fact]
    public async Task Friends_leave_gifts_on_the_second_day_and_on_sundays_and_opening_moves_them_to_the_box()
    {
        await using var world = await TestWorld.Start(now: Wednesday);
        using var player = await world.Enter();
        List<int> waiting = [];
        for (var day = 0; day < 6; day++)
        {
            world.Now = Wednesday.AddDays(day);
            await player.Enter();
            waiting.Add((await player.Send("Home/index")).Int("MYSTERY_GIFT_LIST_NUM"));
        }
        Assert.Equal([0, 1, 1, 1, 2, 2], waiting);
        var presents = (await player.Send("Home/index")).Int("USER.PRESENT_NUM");

        var opened = await player.Send("Room/openMysteryGift");
        var again = await player.Send("Room/openMysteryGift");

        Assert.Equal(2, opened.List("RECIEVE_DATA").Count());
        Assert.Empty(again.List("RECIEVE_DATA"));
        Assert.Equal(presents + 2, again.Int("PRESENT_NUM"));
        Assert.Equal(0, (await player.Send("Home/index")).Int("MYSTERY_GIFT_LIST_NUM"));
    }

    static Task<GameReply> Care(GameClient player, Care care) =>
        player.Try("Room/setCharacterIntimacyPoint", ("CHARACTER_ID", Leader), ("UP_TYPE", (int)care));

    static async Task<GameReply> Count(GameClient player, int sweets)
    {
        var userId = (await player.Send("Home/index")).Int("USER.USER_ID");
        var values = $"OBJECT_TYPE=9&OBJECT_ID={sweets}&USER_ID={userId}&CHARACTER_ID={Leader}";
        return await player.Try("Room/setUserSweets", GameClient.Values(values));
    }

    static int Of(GameReply reply, int sweets, string key) => reply.Int($"SWEETS_LIST.{sweets - 1}.{key}");
}
