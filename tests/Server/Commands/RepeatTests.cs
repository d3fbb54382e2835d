/*
 * Repeats purchases, order reports and home visits against a running test server and checks that
 * balances move only once. Every test starts its own TestWorld, so nothing carries over from one
 * to the next. Time passes only where a test sets world.Now, and a restart or a lost reply is
 * likewise brought about through the world. The proof is mostly a balance: players start with a
 * small multiple of Price, so a purchase charged twice would leave a different total.
 */
using System.Text.Json;
using Server.Features;
using Xunit;

namespace Server.Tests;

/// <summary>What is spent and given counts once, whatever happens on the way.</summary>
public class RepeatTests
{
    /// <summary>
    /// Holds no CL_TOKEN; a test that needs the very same command twice appends one token to both
    /// sends.
    /// </summary>
    static readonly (string, object)[] Coins = [("ITEM_ID", 1), ("ITEM_CODE", "coin_01")];
    /// <summary>
    /// Taken from the tables, so the balances below stay right when the price of the first pack
    /// changes.
    /// </summary>
    static readonly int Price = TestMaster.Data.Shop.Coins[0].Price;

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task A_command_that_arrives_again_gets_its_first_reply(bool enciphered)
    {
        await using var world = await TestWorld.Start();
        // Enough for two purchases: the first leaves Price, the later one with its own token
        // leaves 0. If the repetition were charged as well, nothing would be left for that last
        // one.
        await world.Server.PreparePlayer(new PreparedPlayer { Opals = 2 * Price }, "player");
        using var client = await world.Enter(enciphered: enciphered);
        // Read before the first purchase so that both sends can carry the same token.
        var token = client.LockToken;
        var first = await client.Send("Shop/buySecond", [.. Coins, ("CL_TOKEN", token)]);
        world.Now += TimeSpan.FromMinutes(1);
        // The stored reply has to outlive the running server. With the clock a minute on, a reply
        // made afresh with the current time in it would also differ from the first.
        await world.Restart();
        var again = await client.Send("Shop/buySecond", [.. Coins, ("CL_TOKEN", token)]);
        Assert.Equal(first.Whole.ToString(), again.Whole.ToString());
        var next = await client.Send("Shop/buySecond", Coins);
        Assert.Equal((Price, 0), (first.Int("USER_FIRST_COIN.TOTAL"), next.Int("USER_FIRST_COIN.TOTAL")));
    }

    /// <summary>
    /// Only a few replies are kept for each player, and a screen that polls must not push the important one out.
    /// </summary>
    [Fact]
    public async Task Commands_that_change_nothing_store_no_reply()
    {
        await using var world = await TestWorld.Start();
        using var client = await world.EnterWith(record => record.Opals.Free = 2 * Price);
        await client.Send("Home/index");
        (string, object)[] purchase = [.. Coins, ("CL_TOKEN", client.LockToken)];
        // The array was built once, with the token in it, so the send after the loop is the same
        // command as this one.
        await client.Send("Shop/buySecond", purchase);
        for (var time = 0; time < 50; time++)
        {
            world.Now += TimeSpan.FromSeconds(1);
            await client.Send("Home/index");
            // One purchase leaves Price opals, and this pack is refused with 703 in each round. So
            // fifty refusals as well as fifty home visits come between the purchase and its
            // repetition.
            Assert.Equal(703, (await client.Try("Shop/buySecond", ("ITEM_ID", 4), ("ITEM_CODE", "coin_04"))).Code);
        }
        await client.Send("Shop/buySecond", purchase);
        // Had the first reply been pushed out, the second send would have bought again and left 0.
        Assert.Equal(Price, await client.Opals());
    }

    [Fact]
    public async Task Two_commands_at_once_do_not_spend_the_same_opal()
    {
        await using var world = await TestWorld.Start();
        using var player = await world.EnterWith(record => record.Opals.Free = 6 * Price);
        // Separate clients, all given the Versions of the one player before any of them buys, so
        // that they set out from the same state.
        var twins = Enumerable.Range(0, 20).Select(_ => world.Client()).ToArray();
        foreach (var twin in twins)
        foreach (var (key, value) in player.Versions)
            twin.Versions[key] = value;
        // WhenAll runs through the whole sequence before it waits, so the twenty purchases are
        // under way together.
        var codes = await Task.WhenAll(twins.Select(async twin => (await twin.Try("Shop/buySecond", Coins)).Code));
        // 6 * Price pays for six purchases of one Price, so 14 of the 20 must be refused.
        Assert.Equal(6, codes.Count(code => code == 0));
        Assert.Equal(14, codes.Count(code => code == 703));
        Assert.Equal(0, await player.Opals());
    }

    [Fact]
    public async Task A_paid_order_is_credited_once()
    {
        await using var world = await TestWorld.Start();
        using var buyer = await world.Enter("hana");
        using var thief = await world.Enter("taro");
        var opals = await buyer.Opals();
        var order = await buyer.NewOrder();

        Assert.Equal(208, await Report("hana", "munyora_opal_026", "paid by honest word"));
        // The signature is made for another product than the one reported, so the form and the
        // signature disagree.
        Assert.Equal(
            208,
            await Report("hana", "munyora_opal_310", buyer.Sign("paid", "hana", order, "munyora_opal_006"))
        );
        // Here the signature matches the form, but the order was opened by hana and is reported
        // for taro.
        Assert.Equal(
            208,
            await Report("taro", "munyora_opal_026", buyer.Sign("paid", "taro", order, "munyora_opal_026"))
        );
        // The refused reports must neither credit anything nor use up the order, which is still
        // paid below.
        Assert.Equal(opals, await buyer.Opals());
        // A repeated report is answered with 0 like the first, yet the balance grows by one Amount
        // and not by three.
        for (var time = 0; time < 3; time++)
            Assert.Equal(
                0,
                await Report("hana", "munyora_opal_026", buyer.Sign("paid", "hana", order, "munyora_opal_026"))
            );
        var bought = TestMaster.Data.Shop.Opals.Single(static offer => offer.Code == "munyora_opal_026");
        Assert.Equal(opals + bought.Amount, await buyer.Opals());
        Assert.Equal(opals, await thief.Opals());

        // Uses the buyer's connection whoever is named, so only the MID in the form says whose
        // order is reported.
        async Task<int> Report(string mid, string product, string signature)
        {
            using var form = new FormUrlEncodedContent(
                new Dictionary<string, string>
                {
                    ["MID"] = mid,
                    ["ORDER_ID"] = order,
                    ["PRODUCT_ID"] = product,
                    ["SIGNATURE"] = signature,
                }
            );
            using var answer = await buyer.Http.PostAsync("app/ni.php?c=PlexonApi&f=onCompletedPaying&b=x", form);
            return new GameReply(JsonElement.Parse(await answer.Content.ReadAsByteArrayAsync())).Code;
        }
    }

    [Fact]
    public async Task A_lost_reply_costs_nothing()
    {
        await using var world = await TestWorld.Start();
        using var client = await world.EnterWith(record => record.Opals.Free = 2 * Price);
        // Times is 1, so the trouble hits the first purchase and lets the second through.
        world.Server.Trouble = new()
        {
            Command = "Shop/buySecond",
            LosesReply = true,
            Times = 1,
        };
        await Assert.ThrowsAsync<HttpRequestException>(() => client.Send("Shop/buySecond", Coins));
        // Both sends together cost one Price: 2 * Price becomes Price and not 0, and the second
        // reply already says so.
        Assert.Equal(Price, (await client.Send("Shop/buySecond", Coins)).Int("USER_FIRST_COIN.TOTAL"));
        Assert.Equal(Price, await client.Opals());
    }

    [Fact]
    public async Task A_clock_that_goes_back_over_midnight_brings_no_day_twice()
    {
        await using var world = await TestWorld.Start(TestWorld.WithoutFriendsHearts);
        // A player who has had everything that 1 January 2027 brings: the login, the room gift and
        // mission 201.
        var hadItAll =
            """
            {
              "UserId": 100001, "Mid": "player", "TutorialStep": 150, "Leader": 1027, "Characters": [{ "i": 1027 }],
              "Logins": { "Last": "2027-01-01", "Day": 3, "OpalsToCome": 50, "LastOpals": "2027-01-01" },
              "RoomGiftTaken": "2027-01-01", "Missions": { "Day": "2027-01-01", "Cleared": [201] }
            }
            """u8;
        await world.Keep(100001, "player", hadItAll.ToArray());
        using var player = await world.Enter();

        // Hours count from midnight of 1 January, not from the step before: 01:00, then 23:00 on
        // 31 December, 02:00 on the 1st again, and 01:00 on the 2nd. Only the last is a day the
        // player has not had.
        foreach (var (hours, isNewDay) in new[] { (1, false), (-1, false), (2, false), (25, true) })
        {
            world.Now = new DateTime(2027, 1, 1).AddHours(hours);
            var home = await player.Send("Home/index");
            var daily = home.List("MISSION.NORMAL_MISSION").Single(row => row.Text("NORMAL_MISSION_ID") == "201");

            // A new day brings three presents, a gift not yet taken and mission 201 open again;
            // any other visit must show the state that was stored.
            Assert.Equal(isNewDay ? 3 : 0, home.Int("USER.PRESENT_NUM"));
            Assert.Equal(isNewDay ? 0 : 1, home.Int("GIFT.RECIEVE"));
            Assert.Equal(isNewDay ? 1 : 2, daily.Int("STATUS"));
        }
    }
}
