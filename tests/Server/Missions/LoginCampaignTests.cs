using Xunit;

namespace Server.Tests;

public class LoginCampaignTests
{
    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(2, 3, 5)]
    public async Task The_list_is_that_of_the_players_campaign_and_keeps_the_regular_day(
        int campaign,
        int day,
        int days
    )
    {
        await using var world = await TestWorld.Start();
        using var player = await world.EnterWith(record =>
            record.Logins = new()
            {
                Day = 4,
                Campaign = campaign,
                CampaignDay = day,
            }
        );
        var reply = await player.Send("Room/getSpecialLoginBonusList");

        const string List = "SPECIAL_LOGIN_BONUS.SPECIAL_LOGIN_BONUS_LIST";
        Assert.Equal(days, reply.Has(List) ? reply.List(List).Count() : 0);
        Assert.Equal(day, reply.Int("SPECIAL_LOGIN_BONUS.SPECIAL_LOGIN_BONUS_CONTINUE_DAY"));
        Assert.Equal(4, reply.Int("SPECIAL_LOGIN_BONUS.REGULAR_LOGIN_BONUS_CONTINUE_DAY"));
    }
}
