using Server.Features;
using Xunit;

namespace Server.Tests;

public class VisitTests
{
    static readonly (string, object)[] ToSouta = [("RECIEVER_ID", 2), ("RECIEVER_MID", "friend-souta")];
    static readonly (string, object)[] ToMio = [("RECIEVER_ID", 3), ("RECIEVER_MID", "friend-mio")];
    static readonly int Price = TestMaster.Data.Room.MysteryGiftPrice;

    [Fact]
    public async Task A_room_names_what_the_visitor_lacks_and_can_buy_counting_from_one()
    {
        await using var world = await TestWorld.Start();
        using var beginner = await world.EnterAs("beginner");

        var forest = await beginner.Send("Friend/getFriendRoomData", ("FRIEND_ID", 3));
        var palace = await beginner.Send("Friend/getFriendRoomData", ("FRIEND_ID", 7));

        Assert.Equal((3, 0), (forest.Int("NEW_FURNITURE_NUM"), forest.Int("CONTAINS_NO_SALE")));
        Assert.Equal((52007, 57007), (forest.Int("NEW_FURNITURE_LIST.1.ID"), forest.Int("NEW_FURNITURE_LIST.3.ID")));
        Assert.Equal((0, 1), (palace.Int("NEW_FURNITURE_NUM"), palace.Int("CONTAINS_NO_SALE")));
    }

    [Theory]
    [InlineData("Friend/getFriendRoomData", "FRIEND_ID={0}")]
    [InlineData("Room/touchFriendCharacter", "FRIEND_ID={0}")]
    [InlineData("Room/giveFriendCandy", "FRIEND_ID={0}&FRIEND_MID=hana&CHARACTER_ID=1027")]
    [InlineData("Room/getMysteryGiftDialogData", "FRIEND_ID={0}")]
    [InlineData("Shop/buyAndSendMysteryGift", "RECIEVER_ID={0}&RECIEVER_MID=hana")]
    public async Task Only_a_player_in_the_friend_list_can_be_visited(string command, string form)
    {
        await using var world = await TestWorld.Start();
        using var taro = await world.Enter("taro");
        using var hana = await world.Enter("hana");
        var values = GameClient.Values(form.Replace("{0}", $"{(await world.Stored(hana)).UserId}"));

        Assert.Equal(302, (await taro.Try(command, values)).Code);
        await taro.Enter();
        Assert.Equal(0, (await taro.Try(command, values)).Code);
    }

    [Fact]
    public async Task A_friends_character_shows_that_the_players_sweets_have_made_it_fonder()
    {
        await using var world = await TestWorld.Start();
        using var player = await world.EnterAs("regular");
        (string, object)[] guest = [("USER_ID", 3), ("CHARACTER_ID", 1009)];
        var before = await player.Send("Friend/getFriendCharacterData", guest);

        await player.Send("Room/setFriendCharacterIntimacyPoint", [.. guest, ("UP_TYPE", (int)Care.Cake)]);

        var after = await player.Send("Friend/getFriendCharacterData", guest);
        Assert.Equal(
            TestMaster.Data.Sweets[2].Intimacy,
            after.Int("CHARACTER.INTIMACY_POINT") - before.Int("CHARACTER.INTIMACY_POINT")
        );
    }

    [Fact]
    public async Task Three_gifts_a_day_go_to_all_friends_together_and_come_back_the_next_morning()
    {
        await using var world = await TestWorld.Start(TestWorld.WithoutFriendsHearts);
        using var player = await world.EnterWith(record => record.Opals.Free = 4 * Price);

        foreach (var friend in new[] { ToSouta, ToMio, ToSouta })
            await player.Send("Shop/buyAndSendMysteryGift", friend);
        Assert.Equal(1001, (await player.Try("Shop/buyAndSendMysteryGift", ToMio)).Code);
        Assert.Equal(0, (await player.Send("Home/index")).Int("MYSTERY_GIFT_LIST_NUM"));
        world.Now = world.Now.AddDays(1);

        var offer = await player.Send("Room/getMysteryGiftDialogData", ("FRIEND_ID", 2));
        var stored = await world.Stored(player);
        Assert.Equal((3, Price), (offer.Int("MYSTERY_GIFT_TIMES_CAN_SEND"), stored.Opals.Total));
        Assert.Equal([2, 2, 3], stored.Gifts.Waiting.Select(gift => gift.Friend).Order());
    }

    [Theory]
    [InlineData("has room", 0, 0)]
    [InlineData("has a full room", 0, 1)]
    [InlineData("has a full box", 0, 1)]
    [InlineData("has both", 0, 2)]
    [InlineData("has a poor friend", 703, 0)]
    public async Task A_gift_is_paid_for_only_if_it_arrives_in_a_real_friends_room(string hana, int code, int outcome)
    {
        await using var world = await TestWorld.Start(TestWorld.WithoutFriendsHearts);
        var receiver = PlayerRecord.NewAccount(TestMaster.Data, 200_001, "hana", world.Now);
        while (hana == "has a full room" && receiver.Gifts.TryLeave(1, world.Now)) { }
        while (
            hana == "has a full box"
            && receiver.Presents.TryAddFromFriend(new() { Type = ObjectType.Heart }, 1, world.Now)
        ) { }
        foreach (var id in hana == "has both" ? TestMaster.Data.Presents.GiftCharacters : [])
            receiver.Receive(
                new()
                {
                    Type = ObjectType.Character,
                    Id = id,
                    Amount = 99,
                },
                TestMaster.Data,
                world.Now
            );
        await world.Keep(receiver.UserId, receiver.Mid, receiver.Save());
        var opals = hana == "has a poor friend" ? Price - 1 : Price;
        using var taro = await world.Enter(
            await world.Server.PreparePlayer(new PreparedPlayer { Name = "たろう", Opals = opals }, "taro")
        );

        var reply = await taro.Try(
            "Shop/buyAndSendMysteryGift",
            ("RECIEVER_ID", receiver.UserId),
            ("RECIEVER_MID", "hana")
        );

        var (sender, sent) = (await world.Stored(taro), code + outcome == 0 ? 1 : 0);
        Assert.Equal((code, outcome), (reply.Code, code == 0 ? reply.Int("USER_PRESENT_FULL") : 0));
        Assert.Equal((opals - Price * sent, sent), (sender.Opals.Total, sender.Gifts.Sent.Count));
        Assert.Equal(sent, (await world.Stored("hana")).Gifts.Waiting.Count(gift => gift.Friend == sender.UserId));
    }
}
