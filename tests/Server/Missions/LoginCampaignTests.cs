/*
 * Checks the two login cards: the regular one of seven days and that of the running campaign. One
 * test sets the login record and reads the list on request; the other walks through weeks of
 * visits and works out for itself which day each card must show. It then compares the waiting
 * presents with the visits.
 */
using Server.Features;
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
        // Without a campaign the reply may leave the list out, which counts as no days.
        Assert.Equal(days, reply.Has(List) ? reply.List(List).Count() : 0);
        Assert.Equal(day, reply.Int("SPECIAL_LOGIN_BONUS.SPECIAL_LOGIN_BONUS_CONTINUE_DAY"));
        Assert.Equal(4, reply.Int("SPECIAL_LOGIN_BONUS.REGULAR_LOGIN_BONUS_CONTINUE_DAY"));
    }

    /// <param name="visits">From the Monday on which a round begins: "x" is a day with a visit, and a blank ends a week.</param>
    /// <param name="campaigns">The campaign of each visit; 0 for none.</param>
    [Theory]
    [InlineData("xxx..xx xxxxxxx x...... ....... x", "11111 1122222 0 2")]
    [InlineData("....... ....... xxxxxxx xx..... xxxxxx", "1111111 00 222220")]
    [InlineData("xxxxxxx .....xx x...... ....... xxxxxx", "1111111 22 0 222220")]
    public async Task Each_visit_brings_the_next_day_of_both_cards_once(string visits, string campaigns)
    {
        await using var world = await TestWorld.Start(TestWorld.WithoutFriendsHearts);
        // A round lasts four weeks, so a multiple of four is the Monday on which one begins. Noon
        // keeps the visits clear of midnight when whole days are added.
        var monday = Calendar.StartOf(4 * 40).AddHours(12);
        world.Now = monday;
        using var player = await world.Enter();
        var (seen, stamps, day) = ("", 0, 0);
        // Without the blanks, a character's index is the number of days since that Monday.
        foreach (var (index, _) in visits.Replace(" ", "").Index().Where(static day => day.Item == 'x'))
        {
            world.Now = monday.AddDays(index);
            var reply = await player.Send("Home/index");
            var campaign = reply.Int("CURRENT_SPECIAL_LOGIN_BONUS_ID");
            // The day goes on while the campaign equals that of the last visit and otherwise
            // starts at 1. For "1111111 22" the days run from 1 to 7, then 1 and 2. This must come
            // before the campaign is added to the text.
            day =
                campaign == 0 ? 0
                : seen.EndsWith($"{campaign}") ? day + 1
                : 1;
            seen += campaign;
            // The regular card starts again after seven visits, missed days or not: the eighth
            // visit shows day 1. From here on the count includes the present visit.
            Assert.Equal(stamps++ % 7 + 1, reply.Int("ALL_LOGIN_BONUS.REGULAR_LOGIN_BONUS_CONTINUE_DAY"));
            Assert.Equal(day, reply.Int("ALL_LOGIN_BONUS.SPECIAL_LOGIN_BONUS_CONTINUE_DAY"));
            Assert.True(reply.Has("ALL_LOGIN_BONUS.REGULAR_LOGIN_BONUS_LIST"));
            // The first day has only the regular card.
            Assert.Equal(stamps > 1 && campaign != 0, reply.Has("ALL_LOGIN_BONUS.SPECIAL_LOGIN_BONUS_LIST"));
            // A second look on the same day must not bring the card again.
            Assert.False((await player.Send("Home/index")).Has("ALL_LOGIN_BONUS.REGULAR_LOGIN_BONUS_LIST"));
        }

        Assert.Equal(campaigns.Replace(" ", ""), seen);
        var presents = (await world.Stored("player")).Presents.Waiting;
        // Every visit pays once on the regular card and every visit within a campaign once more,
        // even the first, whose campaign card isn't shown.
        Assert.Equal(stamps, presents.Count(static one => one.Reason == PresentReason.RegularLogin));
        Assert.Equal(
            seen.Count(static campaign => campaign != '0'),
            presents.Count(static one => one.Reason == PresentReason.SpecialLogin)
        );
    }
}
