using Xunit;
using static Game.Tests.Replies;

namespace Game.Tests;

public sealed class RecordTests
{
    [Fact]
    public void A_part_of_the_player_changes_only_that_part()
    {
        var user = new UserData
        {
            AP = 5,
            LV = 7,
            EnableDorvNotice = true,
        };
        user.SetData(Read("""{"AP":4}"""));
        Assert.Equal((4, 7, true), (user.AP, user.LV, user.EnableDorvNotice));
        Assert.False(user.SetData(Read("""{"ENABLE_NOTICE":2}""")).EnableDorvNotice);
    }

    [Theory]
    [InlineData("a🐱b", "a*b")]
    [InlineData("🐱🐱", "**")]
    [InlineData("むにょ", "むにょ")]
    public void Names_show_a_star_for_what_the_font_lacks(string name, string expected)
    {
        var record = new UserRecordData().SetData(Read($$"""{"NAME":"{{name}}","ICON_URL":"http://x/y"}"""));
        Assert.Equal((expected, "http://x/y/small"), (record.Name, record.IconURL));
        Assert.Equal("", new UserRecordData().SetData(Read("{}")).IconURL);
    }

    [Fact]
    public void A_character_knows_its_skill_at_each_level()
    {
        var character = new CharacterData().SetData(
            Read(
                """
                {"ID":1001,"LV":1,"MODEL_SCALE":95,"IS_OWNER":2,"SKILL_LV":2,"SKILL_DETAIL":"ARG_S1 (ARG_S1)",
                 "SKILL_STATUS_LIST":[{"LV":1},{"LV":2,"NEED_SP":9},{"LV":2,"NEED_SP":20,"ARG_S1":"{0}秒","ARG1":15}]}
                """
            )
        );
        Assert.Equal((0.95f, true, 1000), (character.Scale, character.IsOwner, character.CreateRatio));
        Assert.Equal((2, 20), (character.ActiveSkillStatusDict.Count, character.SkillStatus.NeedSP));
        Assert.Equal("15秒 (15秒)", character.SkillDetailText);
        character.LV = 0;
        Assert.Equal("", character.SkillDetailText);
    }

    [Theory]
    [InlineData("\"1\"", true)]
    [InlineData("\"0\"", false)]
    [InlineData("true", true)]
    public void A_characters_flags_are_read_as_numbers(string flag, bool expected)
    {
        var character = new CharacterData().SetData(
            Read(
                $$"""{"IS_OWNER":{{flag}},"IS_TOUCHED":{{flag}},"IS_RELEASE_LV_MAX":{{flag}},"SKILL_IS_AUTO":{{flag}}}"""
            )
        );
        bool[] flags = [character.IsOwner, character.IsTocuhed, character.IsReleaseLVMax, character.SkillIsAuto];
        Assert.All(flags, read => Assert.Equal(expected, read));
    }

    [Theory]
    [InlineData(5, 1003)]
    [InlineData(6, 0)]
    public void Each_feature_reads_its_share_of_the_home_reply_and_only_friends_visit(int visitor, int comesAlong)
    {
        var data = new DataAdapter { FriendDataList = [new FriendData { UserID = 5 }] };
        data.TakeHomeIndex(
            Read($$"""{"USER":{"LV":3},"EVENT_OPEN":1,"VISITOR":{{visitor}},"VISITOR_CHARACTER_ID":1003}""")
        );
        Assert.Equal((3, true, comesAlong), (data.User.LV, data.IsEventOpen, data.VisitorCharacterID));
    }

    [Fact]
    public void A_list_that_holds_something_else_than_maps_is_an_error() =>
        Assert.Throws<FormatException>(() => Read("""{"L":[{},3]}""").GetRecords<UserItemData>("L"));

    [Theory]
    [InlineData("05:59:59", AppDefine.DailyTimeZone.NIGHT)]
    [InlineData("06:00:00", AppDefine.DailyTimeZone.MORNING)]
    [InlineData("15:59:59", AppDefine.DailyTimeZone.MORNING)]
    [InlineData("16:00:00", AppDefine.DailyTimeZone.EVENING)]
    [InlineData("18:00:00", AppDefine.DailyTimeZone.NIGHT)]
    public void The_server_clock_gives_the_part_of_the_day(string time, AppDefine.DailyTimeZone expected) =>
        Assert.Equal(
            expected,
            new DataAdapter { ServerTime = DateText.Parse("2026-04-01 " + time) }.ServerDailyTimeZone
        );

    [Fact]
    public void The_character_0_is_nobody_and_an_unknown_one_is_missing()
    {
        var data = new DataAdapter { CharacterDataList = [new CharacterData { ID = 1001 }] };
        Assert.Equal(1001, data.GetCharacterData(1001)!.ID);
        Assert.NotSame(data.GetCharacterData(0), data.GetCharacterData(0));
        Assert.Null(data.GetCharacterData(7));
    }
}
