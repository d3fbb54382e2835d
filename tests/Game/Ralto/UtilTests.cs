using Xunit;

namespace Game.Tests;

public sealed class UtilTests
{
    [Fact]
    public void A_range_value_stays_between_its_limits_and_tells_once_that_it_was_set()
    {
        var value = new RangeIntValue(10);
        Assert.True(value.IsMax && value.CheckUpdated());
        Assert.False(value.CheckUpdated());
        Assert.Equal(10, value.Increase(5));
        Assert.True(value.CheckUpdated());
        Assert.Equal(0, value.Decrease(50));
        Assert.Equal(4, value.Update(4));
        Assert.Equal(0.4f, value.MaxRatio);
        Assert.Equal(5, new RangeIntValue(20, 5, 30).Value);
        Assert.Equal(7.5f, new RangeFloatValue(5, 10, 5) { Ratio = 0.5f }.Value);
    }

    [Theory]
    [InlineData(1, "1st")]
    [InlineData(3, "3rd")]
    [InlineData(11, "11th")]
    [InlineData(21, "21th")]
    public void Only_the_first_three_have_endings_of_their_own(int place, string expected) =>
        Assert.Equal(expected, new RangeIntValue(place).ToOrdinalNumber());

    [Fact]
    public void Named_flags_share_32_bits()
    {
        var names = Enumerable.Range(0, 33).Select(i => "flag" + i).ToArray();
        var flags = new MultiStringFlagsValue(names);
        flags.Set("flag1", "flag32");
        Assert.True(flags.Check("flag0", "flag1"));
        Assert.False(flags.Check("flag1", "flag2"));
        Assert.False(flags.Check("unknown"));
        flags.Clear("flag0", "flag1");
        Assert.True(flags.AllCleared);
    }

    [Fact]
    public void An_object_prints_with_all_that_it_holds()
    {
        var text = LogUtil.PrintObject(new { Name = "x", Numbers = new[] { 1, 2 } }, "tag", dump: true)!;
        Assert.Matches(@"^Game\.Tests\.UtilTests\.An_object\w+ \(line:\d+\) : tag >>> \n", text);
        Assert.EndsWith("    Name : x\n    Numbers[]\n        [0] : 1\n        [1] : 2\n", text);
    }

    [Theory]
    [InlineData(1, 1, "voice_0001_01")]
    [InlineData(12345, 100, "voice_12345_100")]
    public void Voices_are_named_by_their_numbers(int type, int number, string expected) =>
        Assert.Equal(expected, AppDefine.Voice.ToName(type, number));
}
