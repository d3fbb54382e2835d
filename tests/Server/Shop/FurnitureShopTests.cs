/*
 * Checks the furniture shop through a client: what is offered, what is refused, which room a set
 * goes into and what copying a room buys. Most tests use prepared players such as "saver" and
 * "veteran", while the copy test sets level and coins itself to control which piece becomes too
 * dear. Where a command may change something, the stored record is checked too and not just the
 * reply.
 */
using Server.Features;
using Xunit;

namespace Server.Tests;

public class FurnitureShopTests
{
    /// <summary>
    /// The room that the copy test starts from. Sending it back buys nothing, and a piece that
    /// cannot be bought leaves the id that stands here in its place.
    /// </summary>
    const string Simple = "51001,52005,53005,54005,55005,56005,57005,58005";

    [Theory]
    [InlineData("beginner", 2, 1)]
    [InlineData("saver", 6, 4)]
    public async Task The_shop_offers_the_sets_of_the_players_level_and_marks_what_is_owned(
        string name,
        int sets,
        int owned
    )
    {
        await using var world = await TestWorld.Start();
        using var player = await world.EnterAs(name);

        var shop = await player.Send("Shop/getFurnitureShopData");

        // A set counts for seven pieces, so 2 sets make 14 rows and 6 sets make 42.
        Assert.Equal((sets, sets * 7), (shop.List("FURNITURE_SET_LIST").Count(), shop.List("FURNITURE_LIST").Count()));
        Assert.Equal(owned, shop.List("FURNITURE_LIST").Sum(piece => piece.Int("GOTTEN")));
    }

    /// <summary>
    /// The copyFurniture rows are refused for the list itself: two ids where a room has eight, a
    /// 53xxx piece in the place of a 52xxx one, and the id 52099.
    /// </summary>
    [Theory]
    [InlineData("beginner", "buyFurniture", "FURNITURE_ID=52008", 1001)]
    [InlineData("saver", "buyFurniture", "FURNITURE_ID=52014", 1001)]
    [InlineData("saver", "buyFurniture", "FURNITURE_ID=51001", 1001)]
    [InlineData("saver", "buyFurniture", "FURNITURE_ID=7", 1001)]
    [InlineData("saver", "buyFurniture", "FURNITURE_ID=52007", 1002)]
    [InlineData("beginner", "buyFurnitureSet", "FURNITURE_SET_ID=60006", 702)]
    [InlineData("saver", "buyFurnitureSet", "FURNITURE_SET_ID=60014", 1001)]
    [InlineData("veteran", "buyFurnitureSet", "FURNITURE_SET_ID=60006", 1002)]
    [InlineData("saver", "setFurnitureSet", "ROOM_ID=1&FURNITURE_SET_ID=60007", 502)]
    [InlineData("saver", "setFurnitureSet", "ROOM_ID=1&FURNITURE_SET_ID=7", 502)]
    [InlineData("saver", "setFurnitureSet", "ROOM_ID=2&FURNITURE_SET_ID=60005", 501)]
    [InlineData("saver", "setFurnitureSet", "ROOM_ID=0&FURNITURE_SET_ID=60005", 501)]
    [InlineData("saver", "copyFurniture", "FURNITURE_ID_LIST=51001,52006", 302)]
    [InlineData("saver", "copyFurniture", "FURNITURE_ID_LIST=51001,53006,52006,0,0,0,0,0", 302)]
    [InlineData("saver", "copyFurniture", "FURNITURE_ID_LIST=51001,52099,0,0,0,0,0,0", 302)]
    public async Task A_refusal_changes_nothing(string name, string command, string values, int code)
    {
        await using var world = await TestWorld.Start();
        using var player = await world.EnterAs(name);
        // The whole saved record is compared, so a change to any stored member shows, not just one
        // to coins or rooms.
        var before = (await world.Stored(player)).Save();

        var reply = await player.Try($"Shop/{command}", GameClient.Values(values));

        Assert.Equal(code, reply.Code);
        Assert.Equal(before, (await world.Stored(player)).Save());
    }

    [Fact]
    public async Task A_set_goes_into_the_room_that_is_named_and_no_other()
    {
        await using var world = await TestWorld.Start();
        using var player = await world.EnterAs("veteran");

        var reply = await player.Send("Shop/setFurnitureSet", ("ROOM_ID", 2), ("FURNITURE_SET_ID", 60014));

        // Reads position 2 of all three rooms, so a set that went into the wrong room or into
        // several would show.
        int[] walls = [.. Enumerable.Range(1, 3).Select(room => reply.Int($"FURNITURE_POSITION_LIST.ROOM{room}.2"))];
        Assert.Equal([52005, 52014, 52005], walls);
        // Furnishing room 2 does not move the player there.
        Assert.Equal(1, (await world.Stored(player)).Room);
    }

    /// <summary>The player is offered cakes and forest, and can pay a piece of the cakes and two of the forest.</summary>
    [Theory]
    [InlineData("51001,52007,53007,54006,55007,56006,0,58005", "51001,52007,53007,54006,55005,56005,0,58005", 1, 2)]
    [InlineData(
        "51001,52006,53007,54007,55005,56005,57005,58005",
        "51001,52006,53007,54007,55005,56005,57005,58005",
        1,
        2
    )]
    [InlineData(
        "51001,52014,53008,54006,55005,56005,57005,58005",
        "51001,52005,53005,54006,55005,56005,57005,58005",
        1,
        0
    )]
    [InlineData(Simple, Simple, 0, 0)]
    public async Task A_copy_buys_what_is_offered_up_to_the_first_piece_that_is_too_dear(
        string wanted,
        string room,
        int cakes,
        int forest
    )
    {
        var (cake, tree) = (PriceIn(60006), PriceIn(60007));
        // Pays for one piece of the cakes and two of the forest and leaves one coin less than the
        // cheaper price, so no fourth piece is possible. With prices of 100 and 150 this would be
        // 100 + 300 + 99 = 499 coins.
        var coins = cake + 2 * tree + Math.Min(cake, tree) - 1;
        await using var world = await TestWorld.Start();
        await world.Server.PreparePlayer(new PreparedPlayer { Level = 3, Coins = coins }, "player");
        using var player = await world.Enter();

        // In the first row 52007, 53007 and 54006 are bought, which uses up the money; 55007 and
        // 56006 are not, so 55005 and 56005 stay. The 0 after them still empties its place. In the
        // third row 52014 and 53008 are not on offer and are passed over, and 54006 behind them is
        // still bought.
        var reply = await player.Send("Shop/copyFurniture", ("FURNITURE_ID_LIST", wanted));

        var stored = await world.Stored(player);
        var spent = cakes * cake + forest * tree;
        Assert.Equal((room, coins - spent), (string.Join(',', stored.Rooms[0]), stored.Coins.Total));
        Assert.Equal(spent, reply.List("BOUGHT_LIST").Sum(piece => piece.Int("PRICE")));
    }

    /// <summary>
    /// What one piece of the set costs. A set without a price would throw here.
    /// </summary>
    static int PriceIn(int set) => TestMaster.Data.FurnitureSets[set].Price!.Value;
}
