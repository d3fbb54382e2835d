using Server.Features;
using Xunit;

namespace Server.Tests;

public class HabitTests
{
    static readonly FriendProfile[] Friends = [.. TestMaster.Data.FriendProfiles.Values];

    [Fact]
    public async Task A_week_with_the_simulated_friends_shows_each_of_their_habits()
    {
        await using var world = await TestWorld.Start();
        var monday = world.Now = new DateTime(2026, 4, 6);
        using var player = await world.EnterWith(record => record.Opals.Free = 100);
        var answers = 0;
        List<int> gifts = [];
        for (var day = 0; day < 7; day++)
        {
            world.Now = monday.AddDays(day).AddHours(23);
            gifts.Add((await player.Send("Room/openMysteryGift")).List("RECIEVE_DATA").Count());
            var box = await ReceiveEach(player);
            Assert.Equal((4, 1), (Count(box, ObjectType.Heart), Count(box, ObjectType.Beg)));

            var friend = Friends[day];
            await player.Send("Friend/sendHeart", ("FRIEND_USER_ID", friend.Id), ("FRIEND_MID", friend.Mid));
            if (day == 3)
                await player.Send(
                    "Shop/buyAndSendMysteryGift",
                    ("RECIEVER_ID", friend.Id),
                    ("RECIEVER_MID", friend.Mid)
                );
            foreach (var begged in Friends)
                await BegTests.Beg(player, begged.Id, begged.Mid);
            world.Now = world.Now.AddSeconds(59);
            Assert.Empty(await player.Box());
            world.Now = world.Now.AddSeconds(121);
            answers += Count(await player.Box(), ObjectType.BegReply);
            world.Now = world.Now.AddMinutes(17);
            Assert.Equal(
                $"mid@{friend.Mid}",
                (await ReceiveEach(player)).Single(row => row.Type == ObjectType.Heart).Message
            );
        }

        // The second day, the day after the gift that was sent, and Sunday.
        Assert.Equal([0, 1, 0, 0, 1, 0, 1], gifts);
        Assert.InRange(answers / (7.0 * Friends.Length), 0.55, 0.8);
        var record = await player.Send("Friend/getMysteryGiftSendAndReceiveData");
        Assert.Equal(
            (Friends[3].Id, "2026-04-12 07:00:00", Friends[3].Id),
            (
                record.Int("SEND_DATA.0.RECEIVE_USER_ID"),
                record.Text("RECIEVE_DATA.0.CTIME"),
                record.Int("RECIEVE_DATA.1.SEND_USER_ID")
            )
        );
    }

    static int Count(Boxes.Row[] box, ObjectType type) => box.Count(row => row.Type == type);

    static async Task<Boxes.Row[]> ReceiveEach(GameClient player)
    {
        var box = await player.Box();
        while (await player.Box() is [var present, ..])
            Assert.Equal(0, (await player.Receive(present)).Code);
        return box;
    }
}
