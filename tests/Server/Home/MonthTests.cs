using Server.Features;
using Xunit;

namespace Server.Tests;

/// <summary>A month of a player's life, told to the server command by command.</summary>
public class MonthTests
{
    static readonly Shop Shop = TestMaster.Data.Shop;

    // What the player begins with, and from then on must have.
    int _opals = 1000;
    int _coins = 3000;
    int _hearts = 5;
    int _presents;
    int _lastDayOfOpals;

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
        await world.Server.PreparePlayer(new PreparedPlayer { Opals = _opals, Coins = _coins }, "hana");
        using var hana = await world.Enter("hana", enciphered);
        var pack = Shop.Opals.Single(static offer => offer.Daily);
        Assert.Equal(_opals += pack.Amount - pack.Bonus, await BuyOpals(hana, pack));
        // Five of its bonus come each day, from the day after.
        _lastDayOfOpals = pack.Bonus / 5;
        for (var day = 0; day < 32; day++, world.Now = world.Now.AddDays(1))
        {
            await ComeHome(hana, day, isNewWeek: day > 0 && world.Now.DayOfWeek == DayOfWeek.Monday);
            await GoShopping(hana, day);
            await ComeHomeAgain(hana);
        }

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
        Assert.True(home.Has("ALL_LOGIN_BONUS.REGULAR_LOGIN_BONUS_LIST"));
        // The first day's welcome lies in the box without its card.
        _presents += day == 0 || home.Has("ALL_LOGIN_BONUS.SPECIAL_LOGIN_BONUS_LIST") ? 2 : 1;

        var bringsOpals = day > 0 && day <= _lastDayOfOpals;
        Assert.Equal(bringsOpals, home.Has("LOGIN_BONUS_ID"));
        _presents += bringsOpals ? 1 : 0;

        Assert.Equal(isNewWeek ? 1 : 0, home.Int("RANKING_SCORE_REWARD.IS_FIRST_LOGIN_THIS_WEEK"));
        if (isNewWeek)
            Assert.Equal(12, home.List("RANKING_SCORE_REWARD.PREVIOUS_RANKING").Count());
    }

    async Task GoShopping(GameClient player, int day)
    {
        if (day == 15)
            Assert.Equal(_opals += Shop.Opals[1].Amount, await BuyOpals(player, Shop.Opals[1]));
        if (day % 10 == 3)
        {
            var coins = Shop.Coins[0];
            var bought = await Send(player, "Shop/buySecond", ("ITEM_ID", coins.Id), ("ITEM_CODE", coins.Code));
            Assert.Equal(_opals -= coins.Price, bought.Int("USER_FIRST_COIN.TOTAL"));
            Assert.Equal(_coins += coins.Amount, bought.Int("USER_SECOND_COIN.TOTAL"));
        }
        if (day % 10 == 6)
        {
            var hearts = Shop.Hearts[1];
            var bought = await Send(player, "Shop/buyAP", ("ITEM_ID", hearts.Id), ("ITEM_CODE", hearts.Code));
            Assert.Equal(_opals -= hearts.Price, bought.Int("USER_FIRST_COIN.TOTAL"));
            Assert.Equal(_hearts += hearts.Amount, bought.Int("AP"));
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
    async Task<int> BuyOpals(GameClient player, Offer offer)
    {
        var order = (await Send(player, "PlexonApi/issueUniqueIDAfterAuthorization", ("PROVIDER_ID", 1))).Text(
            "UNIQUE_ID"
        );
        var report = new Dictionary<string, string>
        {
            ["MID"] = player.Mid,
            ["ORDER_ID"] = order,
            ["PRODUCT_ID"] = offer.Code,
            ["SIGNATURE"] = player.Sign("paid", player.Mid, order, offer.Code),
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
