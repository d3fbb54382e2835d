using Server.Features;
using Xunit;

namespace Server.Tests;

public class CharacterTests
{
    [Theory]
    [InlineData(499, 1, 402)]
    [InlineData(500, 1, 0)]
    [InlineData(99999, 10, 401)]
    public async Task A_cap_is_released_only_for_its_whole_price_and_never_beyond_the_last(int coins, int cap, int code)
    {
        await using var world = await TestWorld.Start();
        using var player = await Enter(world, coins, level: cap * 5, skillExp: 0);

        var reply = await player.Try("Character/releaseMaxLV", ("CHARACTER_ID", 1027));

        var stored = await world.Stored(player);
        Assert.Equal(code, reply.Code);
        Assert.Equal(code == 0 ? (0, cap) : (coins, cap - 1), (stored.Coins.Total, stored.Find(1027)!.Released));
    }

    /// <summary>The last level begins at 100, and a ticket gives 5.</summary>
    [Theory]
    [InlineData(93, 2, 0)]
    [InlineData(95, 2, 403)]
    [InlineData(100, 1, 403)]
    [InlineData(0, 5, 403)]
    public async Task No_ticket_is_taken_that_the_skill_cannot_use_or_the_player_lacks(int exp, int tickets, int code)
    {
        await using var world = await TestWorld.Start();
        using var player = await Enter(world, coins: 0, level: 1, exp);

        var reply = await player.Try("Character/skillUpResult", ("CHARACTER_ID", 1027), ("USE_TICKET_AMOUNT", tickets));

        var after = await player.Send("Character/skillUp", ("CHARACTER_ID", 1027));
        Assert.Equal(code, reply.Code);
        Assert.Equal(
            code == 0 ? (100, 4 - tickets) : (exp, 4),
            (after.Int("CHARACTER_DATA.SKILL_EXP"), after.Int("TICKET_AMOUNT"))
        );
    }

    [Fact]
    public async Task A_friends_character_is_shown_as_its_owner_has_raised_it()
    {
        await using var world = await TestWorld.Start();
        using var owner = await world.EnterAs("regular");
        using var player = await world.Enter();
        var ownerId = (await owner.Send("Home/index")).Int("USER.USER_ID");

        var shown = await player.Send("Friend/getFriendCharacterData", ("USER_ID", ownerId), ("CHARACTER_ID", 1027));
        var unowned = await player.Try("Friend/getFriendCharacterData", ("USER_ID", ownerId), ("CHARACTER_ID", 1030));
        var stranger = await player.Try("Friend/getFriendCharacterData", ("USER_ID", 999), ("CHARACTER_ID", 1027));

        Assert.Equal((15, 3), (shown.Int("CHARACTER.LV"), shown.Int("CHARACTER.SKILL_LV")));
        Assert.Equal(("20", 0), (shown.Text("USER_LV"), shown.Int("TRIAL_PLAY")));
        Assert.True(unowned.Code != 0 && stranger.Code != 0);
    }

    /// <summary>A player with four skill tickets, whose leader has grown so far.</summary>
    static Task<GameClient> Enter(TestWorld world, int coins, int level, int skillExp) =>
        world.EnterWith(record =>
        {
            record.Characters[0] = OwnedCharacter.AtLevel(1027, level, TestMaster.Data.Levels);
            record.Characters[0].SkillExp = skillExp;
            record.Items[Item.SkillTicket] = 4;
            record.Coins = new Purse { Free = coins };
        });
}
