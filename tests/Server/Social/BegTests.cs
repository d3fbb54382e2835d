/*
 * Checks how a player begs a friend for a heart: the rest of four hours between requests, who
 * cannot be begged, and the limit on remembered bonds. A request sent with Beg waits in the
 * friend's box. Receiving it gives the friend a heart and puts an answer with another heart into
 * the box of the one who begged. The first two tests keep simulated friends' hearts out of the
 * world, so that Assert.Single finds just the request or the answer.
 */
using Server.Features;
using Xunit;

namespace Server.Tests;

public class BegTests
{
    [Fact]
    public async Task A_real_friend_is_begged_once_in_four_hours_and_the_answer_gives_both_a_heart()
    {
        await using var world = await TestWorld.Start(TestWorld.WithoutFriendsHearts);
        using var taro = await world.Enter("taro");
        using var hana = await world.Enter("hana");
        var (taroId, hanaId) = ((await world.Stored(taro)).UserId, (await world.Stored(hana)).UserId);

        Assert.Equal(4 * 3600, (await Beg(hana, taroId, taro.Mid)).Int("BEG_REST_SECONDS"));
        // 239 minutes leave 60 seconds of the rest. One minute more makes exactly 240, and begging
        // is allowed again.
        world.Now = world.Now.AddMinutes(239);
        Assert.Equal(604, (await Beg(hana, taroId, taro.Mid)).Code);
        Assert.Equal(60, (await hana.Send("Friend/getBegInfo")).Int($"BEG_FRIEND_LIST.{taroId}"));
        world.Now = world.Now.AddMinutes(1);
        Assert.Equal("{}", (await hana.Send("Friend/getBegInfo")).Text("BEG_FRIEND_LIST"));
        Assert.Equal(0, (await Beg(hana, taroId, taro.Mid)).Code);

        // Hana has begged twice with success by now, yet one request waits: those of the same
        // friend do not pile up.
        var request = Assert.Single(await taro.Box());
        Assert.Equal((ObjectType.Beg, hanaId), (request.Type, request.ObjectId));
        // A request is not taken by receiveAll and has to be received by itself.
        Assert.Equal(1602, (await taro.Try("Present/receiveAll")).Code);
        // The heart counts even when the player's hearts are full, hence one above Full.
        Assert.Equal(Hearts.Full + 1, (await taro.Receive(request)).Int("AP"));
        var answer = Assert.Single(await hana.Box());
        Assert.Equal((ObjectType.BegReply, "mid@taro"), (answer.Type, answer.Message));
        Assert.Equal(Hearts.Full + 1, (await hana.Receive(answer)).Int("AP"));
    }

    [Fact]
    public async Task Strangers_and_oneself_cannot_be_begged_and_a_request_waits_while_its_senders_box_is_full()
    {
        await using var world = await TestWorld.Start(TestWorld.WithoutFriendsHearts);
        using var full = await world.EnterWith(player =>
        {
            while (!player.Presents.IsFull)
                player.Presents.Add(new() { Type = ObjectType.Coin }, PresentReason.Mission, world.Now);
        });
        using var hana = await world.Enter("hana");
        var (fullId, hanaId) = ((await world.Stored(full)).UserId, (await world.Stored(hana)).UserId);

        Assert.Equal(302, (await Beg(hana, 999_999, "nobody")).Code);
        // In the last test id 2 goes with friend-souta, so id and key name different friends here.
        Assert.Equal(302, (await Beg(hana, 2, "friend-mio")).Code);
        Assert.Equal(302, (await Beg(hana, hanaId, hana.Mid)).Code);
        Assert.Equal(603, (await Beg(hana, fullId, full.Mid)).Code);
        // A refused request leaves no bond behind.
        Assert.Empty((await world.Stored(hana)).Friends);

        await Beg(full, hanaId, hana.Mid);
        var request = Assert.Single(await hana.Box());
        // The answer would have to go into the sender's full box, so the request is refused but
        // not used up: the same one succeeds once that box has been emptied.
        Assert.Equal(603, (await hana.Receive(request)).Code);
        await full.Send("Present/receiveAll");
        Assert.Equal(Hearts.Full + 1, (await hana.Receive(request)).Int("AP"));
    }

    [Fact]
    public async Task In_a_crowded_world_old_bonds_are_forgotten_but_never_one_that_rests()
    {
        await using var world = await TestWorld.Start();
        using var player = await world.EnterWith(record =>
        {
            // Fills the bonds to the limit, all begged just now, with intimacy rising from 1 for
            // friend 200_001.
            for (var friend = 1; friend <= PlayerRecord.MaxBonds; friend++)
                record.Friends[200_000 + friend] = new() { Begged = world.Now, Intimacy = friend };
        });
        // Every bond still rests, so none may be forgotten to make room.
        Assert.Equal(605, (await Beg(player, 2, "friend-souta")).Code);

        world.Now = world.Now.AddHours(4);
        Assert.Equal(0, (await Beg(player, 2, "friend-souta")).Code);
        var bonds = (await world.Stored(player)).Friends;
        Assert.Equal(PlayerRecord.MaxBonds, bonds.Count);
        // The bond with the least intimacy has made room for the new one, which keeps the count at
        // the limit.
        Assert.DoesNotContain(200_001, bonds.Keys);
    }

    internal static Task<GameReply> Beg(GameClient sender, int friend, string mid) =>
        sender.Try("Friend/sendBeg", ("FRIEND_USER_ID", friend), ("FRIEND_USER_KEY", mid));
}
