/*
 * Sends commands that break a rule and checks that each is refused with the expected code and a
 * message, and that the player's state stays the same. A row of the theory holds a command, its
 * values as a query text and the code, and runs against its own new world. The state is compared
 * as the text of two replies, taken before and after the command.
 */
using Xunit;

namespace Server.Tests;

public class RefusalTests
{
    /// <summary>
    /// Expected where a value is missing, doubled or out of range, such as a USE_TICKET_AMOUNT of
    /// 0, or of 99999999999, which does not fit an int.
    /// </summary>
    const int BadValue = 206;

    /// <summary>None of these comes from an unchanged client in the state of a new player.</summary>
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
    [InlineData("Test/chargeCoin", "", 208)]
    public async Task What_the_rules_forbid_is_refused_and_changes_nothing(string command, string values, int code)
    {
        await using var world = await TestWorld.Start();
        using var player = await world.Enter();
        // Comes before the snapshot, so that what a first visit may change is not taken for an
        // effect of the command.
        await player.Send("Home/index");
        var before = await State();

        // Empty entries are removed because the last row has no values: Split would otherwise give
        // one empty entry, and pair[1] below would be out of range.
        var post = values.Split('&', StringSplitOptions.RemoveEmptyEntries).Select(value => value.Split('='));
        var reply = await player.Try(command, [.. post.Select(pair => (pair[0], (object)pair[1]))]);

        Assert.Equal(code, reply.Code);
        Assert.False(string.IsNullOrEmpty(reply.Message));
        Assert.Equal(before, await State());

        async Task<string> State() => await Result("Home/index") + await Result("Title/getMasterData");

        async Task<string> Result(string question) =>
            (await player.Send(question)).Whole.GetProperty("RESULT").ToString();
    }
}
