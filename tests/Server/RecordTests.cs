/*
 * Checks the stored form of a player record from two sides: opening and saving an existing
 * document must lose nothing, and a record filled far beyond that of a new account must still save
 * within a size limit. Both tests judge what PlayerRecord.Save returns, and neither starts a
 * server. The full player is built largely from the master tables, with Grown supplying the
 * characters, so the measured size grows along with the tables.
 */
using System.Text.Json.Nodes;
using Server.Master;
using Server.Play;
using Xunit;

namespace Server.Tests;

public class RecordTests
{
    /// <summary>
    /// Inclusive, as Assert.InRange accepts both of its ends.
    /// </summary>
    const int Limit = 20_000;

    static readonly DateTime Now = new(2026, 4, 4, 9, 0, 0);
    static readonly DateOnly Today = DateOnly.FromDateTime(Now);

    /// <summary>A member that was renamed or has changed its meaning would lose what players have.</summary>
    [Fact]
    public void A_record_of_an_earlier_build_keeps_everything()
    {
        var stored = StoredPlayer.Mio;
        var kept = JsonNode.Parse(PlayerRecord.Open(stored).Save());
        // Compares JSON trees, so white space and the order of members do not matter, but a member
        // that is dropped, added or written differently fails. The message shows what was saved.
        Assert.True(JsonNode.DeepEquals(JsonNode.Parse(stored), kept), $"{kept}");
    }

    [Fact]
    public void A_player_who_has_everything_still_fits()
    {
        var (tables, friends) = (TestMaster.Data, TestMaster.Data.Friends.Keys);
        var player = PlayerRecord.NewAccount(tables, 123_456, new string('m', 64), Now);
        var missions = tables.Missions;
        var all = missions.Normal.Concat(missions.Daily).Concat(missions.Tutorial).Concat(missions.Sheets[0].Panels);
        player.Rooms = [player.Rooms[0], player.Rooms[0], player.Rooms[0]];
        player.Characters = [.. tables.Characters.Keys.Select(Grown)];
        // Takes 200 consecutive ids, 51001 to 51200, whether or not the tables know them, since
        // just the size matters here.
        player.Furniture = [.. Enumerable.Range(51001, 200)];
        foreach (var id in tables.Items.Keys)
            player.Items[id] = 9999;
        for (var i = 0; i < PresentBox.Room; i++)
            player.Presents.Add(new() { Type = ObjectType.Coin, Amount = 10_000 }, PresentReason.RegularLogin, Now);
        foreach (var mission in all)
            player.Missions.Values[mission.Id] = 1_000_000_000;
        // The missions of the list above count twice, once with a ten-digit progress value and
        // once as cleared.
        player.Missions.Cleared = [.. all.Select(mission => mission.Id)];
        foreach (var id in friends)
            player.Friends[id] = new()
            {
                HeartSent = Now,
                Begged = Now,
                CandyGiven = Today,
                Stroked = Today,
                GiftsSent = Today,
                GiftCount = 3,
                Intimacy = 20_000,
            };
        player.Gifts.Sent =
        [
            .. Enumerable.Range(1, 30).Select(friend => new FriendGift { Friend = friend, When = Now }),
        ];
        // One list serves both directions, which works because nothing changes it after this line.
        player.Gifts.Received = player.Gifts.Sent;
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
