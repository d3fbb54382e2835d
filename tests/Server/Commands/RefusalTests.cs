using Server.Features;
using Xunit;

namespace Server.Tests;

public class RefusalTests
{
    const int BadValue = 302;

    /// <summary>None of these comes from an unchanged client in the state of a new player without opals.</summary>
    [Theory]
    [InlineData("Shop/buySecond", "ITEM_ID=1&ITEM_CODE=coin_04", 1001)]
    [InlineData("Shop/buySecond", "ITEM_ID=4&ITEM_CODE=coin_04", 703)]
    [InlineData("Shop/buySecond", "ITEM_ID=-1&ITEM_CODE=coin_01", BadValue)]
    [InlineData("Shop/buySecond", "ITEM_ID=1", BadValue)]
    [InlineData("Shop/buyAP", "ITEM_ID=1&ITEM_CODE=coin_01", 1001)]
    [InlineData("Character/change", "CHARACTER_ID1=1027&CHARACTER_ID2=1027", BadValue)]
    [InlineData("Character/change", "CHARACTER_ID1=1029&CHARACTER_ID2=1027", BadValue)]
    [InlineData("Character/setAppearHome", "CHARACTER_ID=1027&APPEAR_HOME=2", BadValue)]
    [InlineData("Character/releaseMaxLV", "CHARACTER_ID=1027", 401)]
    [InlineData("Character/skillUpResult", "CHARACTER_ID=1027&USE_TICKET_AMOUNT=1", 403)]
    [InlineData("Character/skillUpResult", "CHARACTER_ID=1027&USE_TICKET_AMOUNT=0", BadValue)]
    [InlineData("Character/skillUpResult", "CHARACTER_ID=1027&USE_TICKET_AMOUNT=99999999999", BadValue)]
    [InlineData("Home/setTutorialStep", "TUTORIAL_STEP=15", BadValue)]
    [InlineData("Home/setTutorialStep", "TUTORIAL_STEP=20&MISSION_CONDITIONS=31", BadValue)]
    [InlineData("Home/setTutorialStep", "TUTORIAL_STEP=10&MISSION_CONDITIONS=26", BadValue)]
    [InlineData("Shop/buySecond", "ITEM_ID=1&ITEM_CODE=coin_01&PRICE=0", BadValue)]
    [InlineData("Shop/getFirstCoinBalanceAfterBuying", "COIN_PAID=-1&COIN_FREE=0", BadValue)]
    [InlineData("Title/checkAccount", "USER_ID=100001", BadValue)]
    [InlineData("Title/createAccount", "PROVIDER_ID=guest&OS_INFORMATION=test", BadValue)]
    [InlineData("Title/updateAccount", "PROVIDER_ID=1", BadValue)]
    [InlineData("PlexonApi/authorization", "PROVIDER_ID=2", BadValue)]
    [InlineData("PlexonApi/issueUniqueIDAfterAuthorization", "", BadValue)]
    [InlineData("PlexonApi/sendTimelineLevelUp", "LV=101", BadValue)]
    [InlineData("Test/chargeCoin", "", 208)]
    public async Task What_the_rules_forbid_is_refused_and_changes_nothing(string command, string values, int code)
    {
        await using var world = await TestWorld.Start();
        using var player = await world.EnterWith(static record => record.Opals.Free = 0);
        await player.Send("Home/index");
        var before = await State();

        var reply = await player.Try(command, GameClient.Values(values));

        Assert.Equal(code, reply.Code);
        Assert.False(string.IsNullOrEmpty(reply.Message));
        Assert.Equal(before, await State());

        async Task<string> State() => await Result("Home/index") + await Result("Title/getMasterData");

        async Task<string> Result(string question) =>
            (await player.Send(question)).Whole.GetProperty("RESULT").ToString();
    }

    [Fact]
    public async Task Nobody_comes_back_to_an_account_that_was_never_made()
    {
        await using var world = await TestWorld.Start();
        using var stranger = world.Client();

        var reply = await stranger.Try("Title/updateAccount", ("PROVIDER_ID", 1), ("OS_INFORMATION", "test"));

        Assert.Equal(204, reply.Code);
    }

    [Fact]
    public async Task Hearts_that_a_player_has_no_room_for_cost_nothing()
    {
        var (few, many) = (TestMaster.Data.Shop.Hearts[0], TestMaster.Data.Shop.Hearts[1]);
        await using var world = await TestWorld.Start();
        using var player = await world.EnterWith(record =>
            (record.Hearts.Count, record.Opals.Free) = (Hearts.Max - few.Amount, few.Price + many.Price)
        );
        Assert.Equal(1003, (await player.Try("Shop/buyAP", ("ITEM_ID", many.Id), ("ITEM_CODE", many.Code))).Code);
        await player.Send("Shop/buyAP", ("ITEM_ID", few.Id), ("ITEM_CODE", few.Code));
        var stored = await world.Stored(player);
        Assert.Equal((Hearts.Max, many.Price), (stored.Hearts.Count, stored.Opals.Total));
    }
}
