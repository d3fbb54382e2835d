using Server.Features;
using Xunit;

namespace Server.Tests;

public class CharacterTests
{
    static readonly Levels Levels = TestMaster.Data.Levels;

    [Theory]
    [InlineData(-1, false, 402)]
    [InlineData(0, false, 0)]
    [InlineData(99999, true, 401)]
    public async Task A_cap_is_released_only_for_its_whole_price_and_never_beyond_the_last(
        int spare,
        bool isLast,
        int code
    )
    {
        var cap = isLast ? Levels.Caps.Length : 1;
        var coins = Levels.Caps[cap - 1].Price + spare;
        await using var world = await TestWorld.Start();
        using var player = await Enter(world, coins, Levels.Caps[cap - 1].Level, skillExp: 0);

        var reply = await player.Try("Character/releaseMaxLV", ("CHARACTER_ID", 1027));

        var stored = await world.Stored(player);
        Assert.Equal(code, reply.Code);
        Assert.Equal(code == 0 ? (0, cap) : (coins, cap - 1), (stored.Coins.Total, stored.Find(1027)!.Released));
    }

    /// <summary>The player has four tickets, and the last level is so many tickets away.</summary>
    [Theory]
    [InlineData(1.4, 2, 0)]
    [InlineData(1, 2, 403)]
    [InlineData(0, 1, 403)]
    [InlineData(9, 5, 403)]
    public async Task No_ticket_is_taken_that_the_skill_cannot_use_or_the_player_lacks(
        double missing,
        int tickets,
        int code
    )
    {
        var full = Levels.Skill[^1];
        var exp = full - (int)(missing * Levels.ExpPerSkillTicket);
        await using var world = await TestWorld.Start();
        using var player = await Enter(world, coins: 0, level: 1, exp);

        var reply = await player.Try("Character/skillUpResult", ("CHARACTER_ID", 1027), ("USE_TICKET_AMOUNT", tickets));

        var after = await player.Send("Character/skillUp", ("CHARACTER_ID", 1027));
        Assert.Equal(code, reply.Code);
        Assert.Equal(
            code == 0 ? (full, 4 - tickets) : (exp, 4),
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
            record.Characters[0] = OwnedCharacter.AtLevel(1027, level, Levels);
            record.Characters[0].SkillExp = skillExp;
            record.Items[Item.SkillTicket] = 4;
            record.Coins = new Purse { Free = coins };
        });
}
