using Xunit;

namespace Server.Tests;

/// <summary>A month of a player's life, told to the server command by command.</summary>
public class MonthTests
{
    // What a player has after signing up, and from then on must have.
    int _opals = 30;
    int _coins = 3000;
    int _hearts = 5;
    int _presents;

    TestWorld? _unkindWorld;
    int _commands;

    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    [InlineData(true, true)]
    public async Task A_month_of_days_and_purchases_adds_up(bool enciphered, bool isUnkind)
    {
        await using var world = await TestWorld.Start(TestWorld.WithoutFriendsHearts);
        _unkindWorld = isUnkind ? world : null;
        using var hana = await world.Enter("hana", enciphered);
        Assert.Equal(_opals += 30, await BuyOpals(hana, "munyora_vip_days"));
        for (var day = 0; day < 31; day++, world.Now = world.Now.AddDays(1))
        {
            await ComeHome(hana, day, isNewWeek: day > 0 && world.Now.DayOfWeek == DayOfWeek.Monday);
            await GoShopping(hana, day);
            await ComeHomeAgain(hana);
        }
        Assert.False((await hana.Send("Home/index")).Has("LOGIN_BONUS_ID"));

        using var nextTime = await world.Enter("hana");
        var balances = await nextTime.Send("Title/getMasterData");
        Assert.Equal(_opals, balances.Int("USER_FIRST_COIN.TOTAL"));
        Assert.Equal(_coins, balances.Int("USER_SECOND_COIN.TOTAL"));
    }

    async Task ComeHome(GameClient player, int day, bool isNewWeek)
    {
        var home = await Send(player, "Home/index");
        Assert.Equal(1, home.Int("FIRST_LOGIN_TODAY"));
        Assert.Equal(day % 7 + 1, home.Int("ALL_LOGIN_BONUS.REGULAR_LOGIN_BONUS_CONTINUE_DAY"));
        Assert.Equal(7, home.List("ALL_LOGIN_BONUS.REGULAR_LOGIN_BONUS_LIST").Count());
        _presents += home.Has("ALL_LOGIN_BONUS.SPECIAL_LOGIN_BONUS_LIST") ? 2 : 1;

        // The pack of opals lasts for thirty days, and begins on the day after it was bought.
        Assert.Equal(day > 0, home.Has("LOGIN_BONUS_ID"));
        _presents += day > 0 ? 1 : 0;

        Assert.Equal(isNewWeek ? 1 : 0, home.Int("RANKING_SCORE_REWARD.IS_FIRST_LOGIN_THIS_WEEK"));
        if (isNewWeek)
            Assert.Equal(12, home.List("RANKING_SCORE_REWARD.PREVIOUS_RANKING").Count());
    }

    async Task GoShopping(GameClient player, int day)
    {
        if (day == 15)
            Assert.Equal(_opals += 26, await BuyOpals(player, "munyora_opal_026"));
        if (day % 10 == 3)
        {
            var bought = await Send(player, "Shop/buySecond", ("ITEM_ID", 1), ("ITEM_CODE", "coin_01"));
            Assert.Equal(_opals -= 5, bought.Int("USER_FIRST_COIN.TOTAL"));
            Assert.Equal(_coins += 3000, bought.Int("USER_SECOND_COIN.TOTAL"));
        }
        if (day % 10 == 6)
        {
            var bought = await Send(player, "Shop/buyAP", ("ITEM_ID", 2), ("ITEM_CODE", "heart_02"));
            Assert.Equal(_opals -= 10, bought.Int("USER_FIRST_COIN.TOTAL"));
            Assert.Equal(_hearts += 11, bought.Int("AP"));
        }
    }

    /// <summary>News is told once a day.</summary>
    async Task ComeHomeAgain(GameClient player)
    {
        var home = await Send(player, "Home/index");
        Assert.Equal(0, home.Int("FIRST_LOGIN_TODAY"));
        Assert.False(home.Has("ALL_LOGIN_BONUS.REGULAR_LOGIN_BONUS_LIST") || home.Has("LOGIN_BONUS_ID"));
        Assert.Equal((_presents, _hearts), (home.Int("USER.PRESENT_NUM"), home.Int("USER.AP")));
    }

    /// <summary>
    /// The platform takes the money and tells the server, here twice. The opals that the player then has.
    /// </summary>
    async Task<int> BuyOpals(GameClient player, string product)
    {
        var order = (await Send(player, "PlexonApi/issueUniqueIDAfterAuthorization", ("PROVIDER_ID", 1))).Text(
            "UNIQUE_ID"
        );
        var report = new Dictionary<string, string>
        {
            ["MID"] = player.Mid,
            ["ORDER_ID"] = order,
            ["PRODUCT_ID"] = product,
            ["SIGNATURE"] = player.Sign("paid", player.Mid, order, product),
        };
        for (var time = 0; time < 2; time++)
            Assert.Equal(0, (await player.Post("app/ni.php", "PlexonApi/onCompletedPaying", report)).Code);
        var balance = await Send(player, "Shop/getFirstCoinBalanceAfterBuying", ("COIN_PAID", 9999), ("COIN_FREE", 0));
        return balance.Int("USER_FIRST_COIN.TOTAL");
    }

    /// <summary>
    /// In an unkind world the first reply gets lost, nonsense follows, and now and then the server starts again.
    /// </summary>
    async Task<GameReply> Send(GameClient player, string command, params (string, object)[] values)
    {
        if (_unkindWorld is { } world)
        {
            var token = player.LockToken;
            await player.Send(command, values);
            Assert.Equal(302, (await player.Try(command, [.. values, ("NONSENSE", _commands)])).Code);
            if (_commands++ % 7 == 0)
                await world.Restart();
            player.LockToken = token;
        }
        return await player.Send(command, values);
    }
}
