using Xunit;

namespace Server.Tests;

/// <summary>Players' lives over days and weeks, told to the server command by command.</summary>
public class MonthTests
{
    [Fact]
    public async Task A_month_of_days_and_purchases_adds_up()
    {
        await using var world = await TestWorld.Start(TestWorld.AsDeveloper);
        using var hana = await world.Enter("hana");
        var (opals, coins, presents, hearts) = (30, 3000, 0, 5);
        await hana.Send("Test/vipLoginBonusBuy");
        opals += 30;

        for (var day = 0; day < 31; day++, world.Now = world.Now.AddDays(1))
        {
            var home = await hana.Send("Home/index");
            Assert.Equal(1, home.Int("FIRST_LOGIN_TODAY"));
            Assert.Equal(day % 7 + 1, home.Int("ALL_LOGIN_BONUS.REGULAR_LOGIN_BONUS_CONTINUE_DAY"));
            Assert.Equal(7, home.List("ALL_LOGIN_BONUS.REGULAR_LOGIN_BONUS_LIST").Count());
            presents++;

            // The pack of opals lasts for thirty days, and begins on the day after it was bought.
            Assert.Equal(day > 0, home.Has("LOGIN_BONUS_ID"));
            presents += day > 0 ? 1 : 0;

            var isNewWeek = day > 0 && world.Now.DayOfWeek == DayOfWeek.Monday;
            Assert.Equal(isNewWeek ? 1 : 0, home.Int("RANKING_SCORE_REWARD.IS_FIRST_LOGIN_THIS_WEEK"));
            if (isNewWeek)
                Assert.Equal(12, home.List("RANKING_SCORE_REWARD.PREVIOUS_RANKING").Count());

            if (day % 10 == 3)
            {
                var bought = await hana.Send("Shop/buySecond", ("ITEM_ID", 1), ("ITEM_CODE", "coin_01"));
                (opals, coins) = (opals - 5, coins + 3000);
                Assert.Equal(coins, bought.Int("USER_SECOND_COIN.TOTAL"));
            }
            if (day % 10 == 6)
            {
                var bought = await hana.Send("Shop/buyAP", ("ITEM_ID", 2), ("ITEM_CODE", "heart_02"));
                (opals, hearts) = (opals - 10, hearts + 11);
                Assert.Equal((opals, hearts), (bought.Int("USER_FIRST_COIN.TOTAL"), bought.Int("AP")));
            }

            home = await hana.Send("Home/index");
            Assert.Equal(0, home.Int("FIRST_LOGIN_TODAY"));
            Assert.False(home.Has("ALL_LOGIN_BONUS.REGULAR_LOGIN_BONUS_LIST") || home.Has("LOGIN_BONUS_ID"));
            Assert.Equal((presents, hearts), (home.Int("USER.PRESENT_NUM"), home.Int("USER.AP")));
        }

        Assert.False((await hana.Send("Home/index")).Has("LOGIN_BONUS_ID"));
        using var again = await world.Enter("hana");
        var balances = await again.Send("Title/getMasterData");
        Assert.Equal((opals, coins), (balances.Int("USER_FIRST_COIN.TOTAL"), balances.Int("USER_SECOND_COIN.TOTAL")));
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
}
