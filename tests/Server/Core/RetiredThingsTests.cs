/*
 * Checks what becomes of things that a stored player owns but the tables do not have: they move to
 * Retired instead of being lost, and return once the tables know them. One test writes an unknown
 * id into the stored text, the other puts a known character among the retired by hand. Both then
 * visit Home/index and look at the result.
 */
using System.Text;
using Server.Features;
using Xunit;

namespace Server.Tests;

public class RetiredThingsTests
{
    /// <summary>
    /// Must be an id that none of the tables has, or nothing would be retired.
    /// </summary>
    const int Gone = 9999;

    [Fact]
    public async Task A_player_whose_leader_and_things_have_left_the_tables_gets_home()
    {
        var stored = Encoding.UTF8.GetString(StoredPlayer.Mio);
        // Replaces plain text wherever it occurs, so the leader and the character's own row change
        // together.
        foreach (var id in new[] { "1027", "51001", "203" })
            stored = stored.Replace(id, $"{Gone}");
        // A bare 1 would match far too much, so these two are replaced together with their member
        // names.
        stored = stored
            .Replace("\"Sweets\": { \"1\"", $"\"Sweets\": {{ \"{Gone}\"")
            .Replace("\"o\": 1", $"\"o\": {Gone}");
        await using var world = await TestWorld.Start();
        await world.Keep(100007, "mio", Encoding.UTF8.GetBytes(stored));
        using var mio = await world.Enter("mio");

        var home = await mio.Send("Home/index");

        Assert.Equal(
            (1, 1001, 0),
            (home.Int("USER_CHARACTER_NUM"), home.Int("USER_CHARACTER_ID1"), home.Int("USER_CHARACTER_ID2"))
        );
        Assert.Equal(TestMaster.Data.FirstRoom()[0], home.Int("FURNITURE_POSITION_LIST.ROOM2.1"));
        var retired = (await world.Stored(mio)).Retired!;
        // Single throws unless exactly one thing of each kind was put aside.
        int[] kept =
        [
            retired.Characters.Single().Id,
            retired.Furniture.Single(),
            retired.Items.Single().Key,
            retired.Sweets.Single().Key,
            retired.Presents.Single().ObjectId,
        ];
        Assert.All(kept, id => Assert.Equal(Gone, id));
    }

    [Fact]
    public async Task A_character_that_the_tables_have_again_comes_back_as_it_was()
    {
        var player = PlayerRecord.Open(StoredPlayer.Mio);
        // The character is noted among the retired before it is removed from the list, where it is
        // still found at index 0.
        player.Retired = new RetiredThings { Characters = [player.Characters[0]] };
        player.Characters.RemoveAt(0);
        await using var world = await TestWorld.Start(StoredPlayer.WithCurvesOfThen);
        await world.Keep(100007, "mio", player.Save());
        using var mio = await world.Enter("mio");

        var home = await mio.Send("Home/index");

        // It comes back behind the character that was left, at index 1, and still has level 5.
        Assert.Equal((2, 5), (home.Int("USER_CHARACTER_NUM"), home.Int("CHARACTER_LIST.1.LV")));
    }
}
