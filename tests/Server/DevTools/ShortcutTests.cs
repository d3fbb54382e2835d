/*
 * Runs the Test commands in worlds started with TestWorld.AsDeveloper and reads their effect from
 * ordinary commands. Most cases are rows of one theory that name the shortcuts, the question to
 * ask afterwards and the number expected at a path of the reply. The other tests cover effects
 * that need more than one question or an action beforehand.
 */
using Xunit;

namespace Server.Tests;

/// <summary>The developers' shortcuts, as a new player sees their effect.</summary>
public class ShortcutTests
{
    /// <summary>
    /// These rows compute their numbers from the tables, which the constant arguments of an
    /// InlineData attribute cannot do. The second row shows that resetCoin returns to the amount of
    /// a new account, not to zero.
    /// </summary>
    public static TheoryData<string, string, string, int> Coins =>
        new()
        {
            {
                "chargeCoin",
                "Title/getMasterData",
                "USER_SECOND_COIN.TOTAL",
                TestMaster.Data.NewAccount.Coins + 100_000
            },
            {
                "chargeCoin resetCoin",
                "Title/getMasterData",
                "USER_SECOND_COIN.TOTAL",
                TestMaster.Data.NewAccount.Coins
            },
        };

    /// <summary>
    /// Shortcuts separated by a space run in that order, so a pair such as setUserLV100 resetUserLV
    /// checks that the second undoes the first. A reset on its own would prove little, as a new
    /// player already has the starting value.
    /// </summary>
    [Theory]
    [MemberData(nameof(Coins))]
    [InlineData("deleteAccount", "Title/checkAccount", "IS_USER", 0)]
    [InlineData("setUserLV100", "Home/index", "USER.LV", 100)]
    [InlineData("setUserLV100 resetUserLV", "Home/index", "USER.LV", 1)]
    [InlineData("setCharacterStatusMax", "Home/index", "CHARACTER_LIST.0.LV", 50)]
    [InlineData("setCharacterStatusMax", "Home/index", "CHARACTER_LIST.0.SKILL_LV", 5)]
    [InlineData("setCharacterStatusMax resetCharacterStatus", "Home/index", "CHARACTER_LIST.0.MAX_LV", 5)]
    [InlineData("clearBingo", "Home/index", "BINGO_COMPLETE", 1)]
    [InlineData("clearBingo resetBingo", "Home/index", "BINGO_COMPLETE", 0)]
    [InlineData("loginBonusToNextDay", "Home/index", "ALL_LOGIN_BONUS.REGULAR_LOGIN_BONUS_CONTINUE_DAY", 2)]
    [InlineData("loginBonusToNextDay", "Home/index", "ALL_LOGIN_BONUS.SPECIAL_LOGIN_BONUS_CONTINUE_DAY", 2)]
    [InlineData("resetLoginBonus", "Home/index", "ALL_LOGIN_BONUS.REGULAR_LOGIN_BONUS_CONTINUE_DAY", 1)]
    [InlineData("resetLoginBonus", "Home/index", "ALL_LOGIN_BONUS.SPECIAL_LOGIN_BONUS_CONTINUE_DAY", 1)]
    [InlineData("vipLoginBonusBuy vipLoginBonusToNextDay resetLoginBonus", "Home/index", "LOGIN_BONUS_DAYS", 1)]
    [InlineData("vipLoginBonusBuy vipLoginBonusToNextDay", "Home/index", "LOGIN_BONUS_DAYS", 1)]
    [InlineData("resetRankingScoreReward", "Home/index", "RANKING_SCORE_REWARD.IS_FIRST_LOGIN_THIS_WEEK", 1)]
    public async Task A_shortcut_does_what_its_name_says(string shortcuts, string question, string path, int answer)
    {
        await using var world = await TestWorld.Start(TestWorld.AsDeveloper);
        using var player = await world.Enter();
        // The first visit has today's login counted before any shortcut runs. That is why
        // loginBonusToNextDay is expected to lead to day 2 and resetLoginBonus back to day 1.
        await player.Send("Home/index");
        foreach (var shortcut in shortcuts.Split(' '))
            await player.Send($"Test/{shortcut}");
        Assert.Equal(answer, (await player.Send(question)).Int(path));
    }

    [Fact]
    public async Task The_days_gifts_can_be_taken_and_sent_again()
    {
        await using var world = await TestWorld.Start(TestWorld.AsDeveloper);
        using var player = await world.EnterAs("regular");
        // The room gift is taken and a mystery gift sent first, so that the reset has something to
        // undo.
        await player.Send("Room/setGiftRecieved");
        await player.Send("Shop/buyAndSendMysteryGift", ("RECIEVER_ID", 2), ("RECIEVER_MID", "friend-souta"));

        await player.Send("Test/resetUserGift");

        Assert.Equal(0, (await player.Send("Home/index")).Int("GIFT.RECIEVE"));
        var offer = await player.Send("Room/getMysteryGiftDialogData", ("FRIEND_ID", 2));
        // All three are free again, although one was sent to this very friend.
        Assert.Equal(3, offer.Int("MYSTERY_GIFT_TIMES_CAN_SEND"));
    }

    [Fact]
    public async Task Another_visitor_comes()
    {
        await using var world = await TestWorld.Start(TestWorld.AsDeveloper);
        using var player = await world.Enter();
        // A set counts a visitor who comes twice only once.
        var visitors = new HashSet<int>();
        for (var visit = 0; visit < 10; visit++)
        {
            visitors.Add((await player.Send("Home/index")).Int("VISITOR"));
            // Reset after each look, so that the next visit home can bring someone else.
            await player.Send("Test/resetVisitor");
        }
        // Ten visits may repeat a visitor, so three different ones are enough; a reset without
        // effect would leave just one.
        Assert.InRange(visitors.Count, 3, 10);
    }

    [Fact]
    public async Task A_shortcut_gives_every_character()
    {
        await using var world = await TestWorld.Start(TestWorld.AsDeveloper);
        using var player = await world.Enter();
        await player.Send("Test/addAllCharacter");
        Assert.Equal(TestMaster.Data.Characters.Count, (await player.Send("Home/index")).Int("USER_CHARACTER_NUM"));
    }
}
