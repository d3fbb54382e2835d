using System.Text.Json.Nodes;
using Server.Features;
using Xunit;

namespace Server.Tests;

public class RecordTests
{
    const int Limit = 20_000;

    static readonly DateTime Now = new(2026, 4, 4, 9, 0, 0);
    static readonly DateOnly Today = DateOnly.FromDateTime(Now);

    /// <summary>A member that was renamed or has changed its meaning would lose what players have.</summary>
    [Fact]
    public void A_record_of_an_earlier_build_keeps_everything()
    {
        var stored = StoredPlayer.Mio;
        var kept = Values(JsonNode.Parse(PlayerRecord.Open(stored).Save())!);
        Assert.Empty(Values(JsonNode.Parse(stored)!).Except(kept));

        // Members that were added since may come on top, and a time may have become shorter.
        static IEnumerable<string> Values(JsonNode node) =>
            node switch
            {
                JsonObject map => map.SelectMany(member => Values(member.Value!)),
                JsonArray list => list.SelectMany(item => Values(item!)),
                _ when DateOnly.TryParseExact($"{node}", "o", out var day) =>
                [
                    $"{node.GetPath()} = {ShortDay.DaysOf(day)}",
                ],
                JsonValue value when value.TryGetValue(out DateTime time) =>
                [
                    $"{node.GetPath()} = {ShortTime.SecondsOf(time)}",
                ],
                _ => [$"{node.GetPath()} = {node}"],
            };
    }

    [Fact]
    public async Task A_player_of_an_earlier_build_goes_on_where_she_stopped()
    {
        await using var world = await TestWorld.Start();
        await world.Keep(100007, "mio", StoredPlayer.Mio.ToArray());
        using var mio = await world.Enter("mio");

        var home = await mio.Send("Home/index");
        Assert.Equal((100007, 7), (home.Int("USER.USER_ID"), home.Int("USER.LV")));
        Assert.Equal((2, 300), (home.Int("USER.AP"), home.Int("USER.AP_RECOVER_REST_TIME")));
        Assert.Equal(
            (7, 1),
            (home.Int("ALL_LOGIN_BONUS.REGULAR_LOGIN_BONUS_CONTINUE_DAY"), home.Int("LOGIN_BONUS_ID"))
        );
        Assert.Equal((5, 5), (home.Int("CHARACTER_LIST.0.LV"), home.Int("CHARACTER_LIST.0.MAX_LV")));

        var released = await mio.Send("Character/releaseMaxLV", ("CHARACTER_ID", 1027));
        Assert.Equal((5, 10), (released.Int("CHARACTER_DATA.LV"), released.Int("CHARACTER_DATA.MAX_LV")));
        Assert.Equal(3000, released.Int("USER_SECOND_COIN.TOTAL"));
        Assert.Equal(
            (1, 448),
            (released.Int("BEGINNER_BINGO_RESULT.0.CLEAR_NUM"), released.Int("BEGINNER_BINGO_RESULT.0.BINGO_BIT"))
        );
        var refused = await mio.Try("Character/releaseMaxLV", ("CHARACTER_ID", 1027));
        Assert.Equal(401, refused.Code);

        // 25 points of 30 for level 3; one card is worth 5.
        var offer = await mio.Send("Character/skillUp", ("CHARACTER_ID", 1027));
        Assert.Equal((2, 3), (offer.Int("CHARACTER_DATA.SKILL_LV"), offer.Int("TICKET_AMOUNT")));
        var skilled = await mio.Send("Character/skillUpResult", ("CHARACTER_ID", 1027), ("USE_TICKET_AMOUNT", 1));
        Assert.Equal((3, 30), (skilled.Int("SKILL_LV"), skilled.Int("SKILL_EXP")));

        world.Now = world.Now.AddMinutes(21);
        home = await mio.Send("Home/index");
        Assert.Equal((4, 840), (home.Int("USER.AP"), home.Int("USER.AP_RECOVER_REST_TIME")));
        world.Now = world.Now.AddHours(5);
        home = await mio.Send("Home/index");
        Assert.Equal((5, 0), (home.Int("USER.AP"), home.Int("USER.AP_RECOVER_REST_TIME")));
    }

    [Fact]
    public void A_given_heart_leaves_those_that_have_grown()
    {
        var player = new PlayerRecord { Hearts = { Count = 1, Since = Now.AddMinutes(-40) } };
        player.Receive(new() { Type = ObjectType.Heart, Amount = 5 }, TestMaster.Data, Now);
        Assert.Equal(8, player.Hearts.Count);
    }

    [Fact]
    public void The_wait_for_a_heart_begins_when_one_of_a_full_set_is_spent()
    {
        var hearts = new Hearts { Count = Hearts.Full, Since = Now.AddDays(-1) };
        Assert.True(hearts.TrySpend(Now));
        hearts.Recover(Now.AddSeconds(100));
        Assert.Equal((4, 800), (hearts.Count, hearts.RestSeconds(Now.AddSeconds(100))));
    }

    [Fact]
    public void A_player_who_has_everything_still_fits()
    {
        var tables = TestMaster.Data;
        var player = PlayerRecord.NewAccount(tables, 123_456, new string('m', 64), Now);
        (player.LastSeen, player.ListedPlayers) = (Now, [.. Enumerable.Range(100_001, 20)]);
        player.Rooms = [player.Rooms[0], player.Rooms[0], player.Rooms[0]];
        player.Characters = [.. tables.Characters.Keys.Select(Grown)];
        player.Furniture = [.. tables.Furniture.Keys];
        foreach (var id in tables.Items.Keys)
            player.Items[id] = 9999;
        for (var i = 0; i < PresentBox.Capacity; i++)
            player.Presents.TryAddFromFriend(new() { Type = ObjectType.Heart }, friend: 100_001, Now);
        // An open mission takes more room than a cleared one, and of a ladder only one rung keeps a value.
        var tops = tables.Missions.Normal.GroupBy(rung => rung.Condition).Select(ladder => ladder.Last());
        var open = tables.Missions.Sheets.SelectMany(sheet => sheet.Panels).Concat(tops);
        foreach (var mission in open.Concat(tables.Missions.DailyOn(Today)))
            player.Missions.Values[mission.Id] = mission.Goal - 1;
        player.Missions.Cleared =
        [
            .. tables.Missions.Normal.Except(tops).Concat(tables.Missions.Tutorial).Select(m => m.Id),
        ];
        foreach (var id in Enumerable.Range(100_001, PlayerRecord.MostBonds))
            player.Friends[id] = new()
            {
                HeartSent = Now,
                FirstHeartSent = Now,
                Begged = Now,
                CandyGiven = Today,
                Stroked = Today,
                GiftsSent = Today,
                GiftCount = 3,
                Intimacy = 20_000,
            };
        player.Gifts.Sent =
        [
            .. Enumerable.Range(100_001, 20).Select(friend => new FriendGift { Friend = friend, When = Now }),
        ];
        (player.Gifts.Received, player.Gifts.Waiting) = (player.Gifts.Sent, player.Gifts.Sent[..7]);
        player.Orders =
        [
            .. Enumerable
                .Range(0, 32)
                .Select(_ => new Order
                {
                    Id = new('0', 32),
                    When = Now,
                    Paid = "munyora_opal_310",
                }),
        ];
        Assert.InRange(player.Save().Length, 1, Limit);
    }

    static OwnedCharacter Grown(int id) =>
        new()
        {
            Id = id,
            Exp = 73_210,
            Released = 9,
            SkillExp = 100,
            Intimacy = 20_000,
            IsNew = true,
            IsFavourite = true,
            Stroked = Today,
            HungryAt = Now,
        };
}
