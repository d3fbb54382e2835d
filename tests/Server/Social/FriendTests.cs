/*
 * Checks how players appear to each other: in the friend list, in last week's ranking, with a
 * record that cannot be read, and in a command that changes two players at once. FriendList
 * fetches the list through Title/updateAccount; simulated friends come first in it and real
 * players after them. Each test builds its own world, and the one for two players restarts it
 * before looking at the results.
 */
using System.Text;
using System.Text.Json;
using Xunit;

namespace Server.Tests;

public class FriendTests
{
    static readonly int Simulated = TestMaster.Data.FriendProfiles.Count;

    [Fact]
    public async Task Real_and_simulated_friends_stand_in_one_list()
    {
        await using var world = await TestWorld.Start();
        var regular = await world.Server.PreparePlayer("regular");
        using var hana = await world.Enter("hana");

        // ToDictionary throws on a repeated key, so a friend who is listed twice fails the test
        // here.
        var rows = (await FriendList(hana)).ToDictionary(
            row => row.Text("MID"),
            row =>
                $"{row.GetProperty("NAME")} {row.GetProperty("USER_LV")} {row.GetProperty("MAIN_ID")} {row.GetProperty("MAIN_LV")} {row.GetProperty("SUB_LV")}"
        );
        // The one real friend is added to the simulated ones; hana is not in her own list.
        Assert.Equal(Simulated + 1, rows.Count);
        Assert.Equal("なじみ 20 1027 15 12", rows[regular]);
        Assert.Equal("ゆいな 18 1027 22 18", rows["friend-yuina"]);
    }

    [Fact]
    public async Task The_list_holds_the_twenty_players_who_were_seen_last()
    {
        await using var world = await TestWorld.Start();
        // Player 1 enters first and once more at the end, so players 2 and 3 are the ones seen
        // longest ago among the 22.
        foreach (var number in Enumerable.Range(1, 22).Append(1))
        {
            // The minute between visits gives each its own time, without which the last twenty
            // would not be certain.
            world.Now = world.Now.AddMinutes(1);
            (await world.Enter($"player{number}")).Dispose();
        }
        using var hana = await world.Enter("hana");

        var listed = (await FriendList(hana)).Skip(Simulated).Select(row => row.Text("MID"));
        // Expects player 1 and then 4 to 22, twenty in all. They stand in the order in which they
        // first entered, not by their latest visit.
        Assert.Equal(Enumerable.Range(4, 19).Prepend(1).Select(number => $"player{number}"), listed);
    }

    [Fact]
    public async Task Last_weeks_ranking_holds_the_listed_players_who_are_still_there()
    {
        await using var world = await TestWorld.Start(TestWorld.AsDeveloper);
        var veteran = await world.Server.PreparePlayer("veteran");
        using var leaver = await world.Enter(await world.Server.PreparePlayer("veteran", "leaver"));
        using var regular = await world.EnterAs("regular");
        // Prepared after regular has entered, and therefore not expected in the ranking, although
        // the record is the same as that of veteran.
        await world.Server.PreparePlayer("veteran", "newcomer");
        await leaver.Send("Test/deleteAccount");

        world.Now = world.Now.AddDays(7);
        var ranking = (await regular.Send("Home/index")).List("RANKING_SCORE_REWARD.PREVIOUS_RANKING");
        var players = ranking
            .Select(row => $"{row.GetProperty("MID")} {row.GetProperty("SCORE")}")
            .Where(row => !row.StartsWith("friend-"));
        // The higher score stands first. The leaver, whose account is deleted, is missing.
        Assert.Equal([$"{veteran} 3456780", $"{regular.Mid} 310000"], players);
    }

    /// <summary>
    /// One document has a text where a number belongs, the other lacks nearly everything. As text,
    /// "9999" sorts after present dates, so the player does not drop out merely for being seen long
    /// ago.
    /// </summary>
    [Theory]
    [InlineData("""{ "LastSeen": "9999", "Exp": "much" }""")]
    [InlineData("""{ "LastSeen": "9999" }""")]
    public async Task A_player_whose_record_cannot_be_read_is_missing_for_friends_but_keeps_it(string document)
    {
        await using var world = await TestWorld.Start();
        using var taro = await world.Enter("taro");
        using var hana = await world.Enter("hana");
        var record = await world.Stored(taro);
        await world.Keep(record.UserId, record.Mid, Encoding.UTF8.GetBytes(document));

        await hana.Enter();
        await hana.Send("Home/index");
        Assert.DoesNotContain("taro", (await FriendList(hana)).Select(row => row.Text("MID")));
        // The owner is refused and does not get a new account in place of the unreadable record.
        Assert.Equal(209, (await taro.Try("Title/createAccount", ("PROVIDER_ID", 1), ("OS_INFORMATION", "test"))).Code);
    }

    /// <summary>
    /// The columns after the values are the reply's code, the coins hana has spent and the presents
    /// that reach taro. In the THEN_FAIL row the command fails and neither player may keep a
    /// change; for a simulated friend the coins are spent and taro gets nothing.
    /// </summary>
    [Theory]
    [InlineData("FRIEND_MID=taro&TIMES=2", 0, 2, 2)]
    [InlineData("FRIEND_MID=friend-mio&TIMES=2", 0, 2, 0)]
    [InlineData("FRIEND_MID=taro&TIMES=2&THEN_FAIL=1", 209, 0, 0)]
    [InlineData("FRIEND_MID=taro&TIMES=101", 1, 0, 0)]
    [InlineData("FRIEND_MID=hana&TIMES=1", 302, 0, 0)]
    [InlineData("FRIEND_MID=nobody&TIMES=1", 302, 0, 0)]
    public async Task A_command_changes_both_players_once_or_neither(string values, int code, int spent, int arrived)
    {
        await using var world = await TestWorld.Start();
        using var hana = await world.Enter("hana");
        using var taro = await world.Enter("taro");
        (string, object)[] post = [.. GameClient.Values(values), ("CL_TOKEN", hana.LockToken)];

        Assert.Equal(code, (await hana.Try("Probe/sendCoins", post)).Code);
        // Repeats the same post with the same lock token. The code is the same, but the effect
        // must not be: TIMES=2 costs 2 coins in all, not 4.
        Assert.Equal(code, (await hana.Try("Probe/sendCoins", post)).Code);

        // After a restart the checks see what was stored, not what the server held in memory.
        await world.Restart();
        Assert.Equal(TestMaster.Data.NewAccount.Coins - spent, (await world.Stored(hana)).Coins.Total);
        var senders = (await taro.Send("Probe/presents")).List("PRESENTS").Select(row => row.Int("FROM"));
        // Expects hana's id once for each present that arrived, and an empty list for 0.
        Assert.Equal(Enumerable.Repeat((await hana.Send("Title/checkAccount")).Int("USER_ID"), arrived), senders);
    }

    static async Task<IEnumerable<JsonElement>> FriendList(GameClient player) =>
        (await player.Send("Title/updateAccount", ("PROVIDER_ID", 1), ("OS_INFORMATION", "test"))).List("FRIEND_LIST");
}
