using Xunit;

namespace Game.Tests;

public sealed class ReplyMapTests
{
    static readonly DBResult Map = new(
        new()
        {
            ["five"] = 5L,
            ["twelve"] = "12",
            ["word"] = "x",
            ["half"] = 2.5,
            ["huge"] = 1L << 40,
            ["nothing"] = null,
            ["list"] = new List<object?> { "a", null },
            ["map"] = new Dictionary<string, object?> { ["inside"] = 1L },
        }
    );

    [Theory]
    [InlineData("five", 5)]
    [InlineData("twelve", 12)]
    [InlineData("half", 2)]
    [InlineData("nothing", -1)]
    [InlineData("absent", -1)]
    [InlineData("list", -1)]
    [InlineData("map", -1)]
    public void Reads_a_number_where_one_can_be_made(string key, int expected) =>
        Assert.Equal(expected, Map.GetValue(key, -1));

    [Theory]
    [InlineData("word")]
    [InlineData("huge")]
    public void A_value_that_fits_in_kind_only_is_an_error_that_keeps_it_secret(string key)
    {
        var error = Assert.Throws<FormatException>(() => Map.GetValue(key, 0));
        Assert.DoesNotContain(Map.GetValue(key, ""), error.Message.Replace(key, ""));
    }

    [Fact]
    public void Reads_flags_and_texts_from_numbers()
    {
        Assert.True(Map.GetValue("five", false));
        Assert.Equal("5", Map.GetValue("five", ""));
        Assert.Equal(5f, Map.GetValue("five", 0f));
    }

    [Fact]
    public void A_number_that_names_no_member_gives_the_default()
    {
        var map = new DBResult(new() { ["a"] = 2L, ["b"] = 9L });
        Assert.Equal(AppDefine.GameEventType.MAP, map.GetEnumValue("a", AppDefine.GameEventType.NONE));
        Assert.Equal(AppDefine.GameEventType.BOSS, map.GetEnumValue("b", AppDefine.GameEventType.BOSS));
        Assert.Equal(AppDefine.GameEventType.BOSS, map.GetEnumValue("c", AppDefine.GameEventType.BOSS));
    }

    [Fact]
    public void A_list_shows_as_a_map_of_its_places()
    {
        var list = Map.GetNestResult("list")!;
        Assert.Equal(["0", "1"], list.Keys);
        Assert.Equal("a", list.GetValue("0", ""));
        Assert.Null(Map.GetListResult("map"));
        Assert.Equal(1, Map.GetNestResult("map")!.GetValue("inside", 0));
        Assert.Null(Map.GetNestResult("absent"));
    }
}
