/*
 * Checks that a player's record survives being stored and read again, that it stays within a size
 * limit, and that hearts grow back correctly. The storage tests write records out with all member
 * names through InFull and flatten them with Values into pairs of path and text, so that two
 * records can be compared whatever notation they were stored in. One test plays on with a stored
 * player in a running world; the others call PlayerRecord and Hearts directly.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Server.Features;
using Xunit;

namespace Server.Tests;

public class RecordTests
{
    /// <summary>
    /// The most that the saved form of the fullest player may take, measured by its Length.
    /// </summary>
    const int Limit = 20_000;

    static readonly DateTime Now = new(2026, 4, 4, 9, 0, 0);

    /// <summary>A member that was renamed or has changed its meaning would lose what players have.</summary>
    [Fact]
    public void A_record_of_an_earlier_build_keeps_everything()
    {
        var stored = StoredPlayer.Mio;
        // Opened, saved and opened again, so that a loss in reading the old form shows as well as
        // one in writing the present form.
        var kept = Values(InFull(PlayerRecord.Open(PlayerRecord.Open(stored).Save())));
        // Members that were added since may come on top.
        Assert.Empty(Values(JsonNode.Parse(stored)).Except(kept));
    }

    /// <summary>
    /// A column that had moved would put its value under another member's path, and the two lists
    /// would differ.
    /// </summary>
    [Fact]
    public void The_columns_of_rows_without_names_keep_their_places() =>
        Assert.Equal(
            Values(InFull(PlayerRecord.Open(StoredPlayer.RowsWithNames))),
            Values(InFull(PlayerRecord.Open(StoredPlayer.RowsWithoutNames)))
        );

    [Fact]
    public async Task A_player_of_an_earlier_build_goes_on_where_she_stopped()
    {
        await using var world = await TestWorld.Start(StoredPlayer.WithCurvesOfThen);
        await world.Keep(100007, "mio", StoredPlayer.Mio.ToArray());
        using var mio = await world.Enter("mio");

        var home = await mio.Send("Home/index");
        Assert.Equal((100007, 7), (home.Int("USER.USER_ID"), home.Int("USER.LV")));
        // Two hearts, and 300 seconds until the third; the later steps count on from here.
        Assert.Equal((2, 300), (home.Int("USER.AP"), home.Int("USER.AP_RECOVER_REST_TIME")));
        Assert.Equal(
            (7, 1),
            (home.Int("ALL_LOGIN_BONUS.REGULAR_LOGIN_BONUS_CONTINUE_DAY"), home.Int("LOGIN_BONUS_ID"))
        );
        Assert.Equal((5, 5), (home.Int("CHARACTER_LIST.0.LV"), home.Int("CHARACTER_LIST.0.MAX_LV")));

        var released = await mio.Send("Character/releaseMaxLV", ("CHARACTER_ID", 1027));
        // Only the maximum rises, from 5 to 10; the level itself stays at 5.
        Assert.Equal((5, 10), (released.Int("CHARACTER_DATA.LV"), released.Int("CHARACTER_DATA.MAX_LV")));
        Assert.Equal(3000, released.Int("USER_SECOND_COIN.TOTAL"));
        Assert.Equal(
            (1, 448),
            (released.Int("BEGINNER_BINGO_RESULT.0.CLEAR_NUM"), released.Int("BEGINNER_BINGO_RESULT.0.BINGO_BIT"))
        );
        var refused = await mio.Try("Character/releaseMaxLV", ("CHARACTER_ID", 1027));
        Assert.Equal(401, refused.Code);

        // 25 points of 30 for level 3; one card is worth 5.
        var offer = await mio.Send("Character/skillUp", ("CHARACTER_ID", 1027));
        Assert.Equal((2, 3), (offer.Int("CHARACTER_DATA.SKILL_LV"), offer.Int("TICKET_AMOUNT")));
        var skilled = await mio.Send("Character/skillUpResult", ("CHARACTER_ID", 1027), ("USE_TICKET_AMOUNT", 1));
        Assert.Equal((3, 30), (skilled.Int("SKILL_LV"), skilled.Int("SKILL_EXP")));

        // 21 minutes are 1260 seconds. The third heart takes the 300 that were left, the fourth
        // another 900, and the remaining 60 leave 840 of the next 900.
        world.Now = world.Now.AddMinutes(21);
        home = await mio.Send("Home/index");
        Assert.Equal((4, 840), (home.Int("USER.AP"), home.Int("USER.AP_RECOVER_REST_TIME")));
        // Five hours are more than enough for the last heart; at five the set is full and there is
        // no wait left.
        world.Now = world.Now.AddHours(5);
        home = await mio.Send("Home/index");
        Assert.Equal((5, 0), (home.Int("USER.AP"), home.Int("USER.AP_RECOVER_REST_TIME")));
    }

    [Fact]
    public void A_given_heart_leaves_those_that_have_grown()
    {
        // 40 minutes hold two whole waits of 900 seconds, so the one heart has become three before
        // the gift of 5 makes it 8. The gift may go beyond a full set, but must not swallow the
        // two that had grown.
        var player = new PlayerRecord { Hearts = { Count = 1, Since = Now.AddMinutes(-40) } };
        player.Receive(new() { Type = ObjectType.Heart, Amount = 5 }, TestMaster.Data, Now);
        Assert.Equal(8, player.Hearts.Count);
    }

    [Fact]
    public void The_wait_for_a_heart_begins_when_one_of_a_full_set_is_spent()
    {
        // Since lies a day back, but that time must not count, because a full set does not grow.
        // The wait starts with the spending: 100 seconds later 4 hearts are there and 800 of 900
        // seconds remain.
        var hearts = new Hearts { Count = Hearts.Full, Since = Now.AddDays(-1) };
        Assert.True(hearts.TrySpend(Now));
        hearts.Recover(Now.AddSeconds(100));
        Assert.Equal((4, 800), (hearts.Count, hearts.RestSeconds(Now.AddSeconds(100))));
    }

    /// <summary>
    /// The lower bound of 1 keeps an empty result from passing as one that fits.
    /// </summary>
    [Fact]
    public void A_player_who_has_everything_still_fits() =>
        Assert.InRange(FullestPlayer.Make().Save().Length, 1, Limit);

    /// <summary>A member that the fullest player leaves empty would take room that nobody has measured.</summary>
    [Fact]
    public void The_fullest_player_has_something_in_every_member_and_gets_it_all_back()
    {
        var fullest = FullestPlayer.Make();
        var values = Values(InFull(fullest)).ToArray();
        Assert.Equal(values, Values(InFull(PlayerRecord.Open(fullest.Save()))));
        // Dropping the indexes brings the rows of a list together: $.A[0].B and $.A[1].B both
        // become $.A.B. A member is empty only if it has nothing, zero, false or a negative number
        // in all its rows; one filled row is enough.
        var empty = values
            .GroupBy(value => Regex.Replace(value.Path, @"\[\d+\]", ""), value => value.Text)
            .Where(member => member.All(text => text is "" or "0" or "false" or ['-', ..]));
        // Only tables that have lost a row fill it.
        Assert.Equal(["$.Retired"], empty.Select(member => member.Key));
    }

    /// <summary>Every member of a record under its stored name, also those of the rows that are stored without names.</summary>
    static JsonNode InFull(PlayerRecord player) => JsonNode.Parse(JsonSerializer.Serialize(player))!;

    /// <summary>Times and days count as their numbers, however they are written; one that was never set is negative.</summary>
    static IEnumerable<(string Path, string Text)> Values(JsonNode? node, string path = "$") =>
        node switch
        {
            null or JsonObject { Count: 0 } or JsonArray { Count: 0 } => [(path, "")],
            JsonObject map => map.SelectMany(member => Values(member.Value, $"{path}.{member.Key}")),
            JsonArray list => list.SelectMany((item, index) => Values(item, $"{path}[{index}]")),
            _ when DateOnly.TryParseExact($"{node}", "o", out var day) => [(path, $"{ShortDay.DaysOf(day)}")],
            JsonValue value when value.TryGetValue(out DateTime time) => [(path, $"{ShortTime.SecondsOf(time)}")],
            _ => [(path, $"{node}")],
        };
}
