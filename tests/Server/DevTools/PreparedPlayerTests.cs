/*
 * Checks the players that are prepared under a name (beginner, regular, veteran) by what the
 * server says when they come home. EnterAs prepares and enters in one step; the last test prepares
 * an account that already exists.
 */
using Xunit;

namespace Server.Tests;

public class PreparedPlayerTests
{
    /// <summary>
    /// Each row gives the prepared player, a path into the reply and the number expected there. A
    /// number within the path is a position in a list, so CHARACTER_LIST.1 is the second character.
    /// </summary>
    [Theory]
    [InlineData("beginner", "USER.LV", 3)]
    [InlineData("beginner", "USER.AP", 5)]
    [InlineData("beginner", "FIRST_LOGIN_TODAY", 0)]
    [InlineData("regular", "USER.PRESENT_NUM", 3)]
    [InlineData("regular", "CHARACTER_LIST.0.LV", 15)]
    [InlineData("regular", "CHARACTER_LIST.0.MAX_LV", 15)]
    [InlineData("regular", "CHARACTER_LIST.1.MAX_LV", 15)]
    [InlineData("regular", "CHARACTER_LIST.0.SKILL_LV", 3)]
    [InlineData("regular", "RECORD.CURRENT_HIGH_SCORE", 310_000)]
    [InlineData("regular", "BEGINNER_BINGO_LIST.1.CLEAR", 1)]
    [InlineData("regular", "RANKING_SCORE_REWARD.IS_FIRST_LOGIN_THIS_WEEK", 0)]
    [InlineData("veteran", "CHARACTER_LIST.0.LV", 50)]
    [InlineData("veteran", "USER.ROOM_RELEASE", 3)]
    [InlineData("veteran", "BINGO_COMPLETE", 1)]
    public async Task A_prepared_player_comes_home_as_the_file_says(string name, string path, int value)
    {
        await using var world = await TestWorld.Start();
        using var player = await world.EnterAs(name);
        Assert.Equal(value, (await player.Send("Home/index")).Int(path));
    }

    [Fact]
    public async Task The_veteran_owns_all_that_the_tables_have()
    {
        await using var world = await TestWorld.Start();
        using var player = await world.EnterAs("veteran");
        var home = await player.Send("Home/index");
        // Compared with the size of the tables, so the test still holds when something is added to
        // them.
        Assert.Equal(TestMaster.Data.Characters.Count, home.List("CHARACTER_LIST").Count());
        Assert.Equal(TestMaster.Data.Furniture.Count, home.List("FURNITURE_LIST").Count());
        Assert.Equal(TestMaster.Data.Items.Count, home.List("ITEM_LIST").Count());
    }

    [Fact]
    public async Task An_account_that_is_prepared_keeps_its_number()
    {
        await using var world = await TestWorld.Start();
        using var player = await world.Enter("hana");
        // Read before the account is prepared; this is the number that has to stay.
        var userId = (await player.Send("Home/index")).Int("USER.USER_ID");
        await world.Server.PreparePlayer("regular", "hana");
        var home = await player.Send("Home/index");
        // Level 20 proves that the preparation took effect, so the same number is not merely that
        // of an untouched account. The client has not entered again in between.
        Assert.Equal((userId, 20), (home.Int("USER.USER_ID"), home.Int("USER.LV")));
    }
}
