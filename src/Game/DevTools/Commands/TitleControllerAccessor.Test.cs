/*
 * Hands one fixed operation name per method to SendTest, where the request is formed in a single
 * place, and returns that call's number unchanged. No method writes to the player's local data, so
 * a change on the server shows only once that data is loaded anew.
 */
namespace Lumo;

/// <summary>
/// Shortcuts that change the player's account, but not what the game remembers of it. The server takes them in a
/// developer's world only.
/// </summary>
public sealed partial class TitleControllerAccessor
{
    public int ChargeCoin() => SendTest("chargeCoin");

    public int ResetCoin() => SendTest("resetCoin");

    public int DeleteAccount() => SendTest("deleteAccount");

    public int UserLevelReset() => SendTest("resetUserLV");

    public int UserLevel100() => SendTest("setUserLV100");

    public int UserCharacterRelease() => SendTest("addAllCharacter");

    public int UserCharacterStatusReset() => SendTest("resetCharacterStatus");

    public int UserCharacterStatusMax() => SendTest("setCharacterStatusMax");

    public int UserGiftReset() => SendTest("resetUserGift");

    public int VisitorReset() => SendTest("resetVisitor");

    public int UserBingoReset() => SendTest("resetBingo");

    public int UserBingoClear() => SendTest("clearBingo");

    public int ResetLoginBonus() => SendTest("resetLoginBonus");

    public int LoginBonusToNextDay() => SendTest("loginBonusToNextDay");

    public int VipLoginBonusBuy() => SendTest("vipLoginBonusBuy");

    public int VipLoginBonusToNextDay() => SendTest("vipLoginBonusToNextDay");

    public int ResetRankingScoreReward() => SendTest("resetRankingScoreReward");

    /// <summary>
    /// The op is the server's word and must match it, whatever the C# method is called:
    /// UserLevelReset sends "resetUserLV". With no callback, the reply's content reaches no code
    /// here.
    /// </summary>
    static int SendTest(string op) => Net.LoadStart("Test", op, [], callback: null, CanRetry);
}
