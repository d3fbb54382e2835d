/*
 * Changes the calling player's record directly, so that states which take long to reach in play
 * can be had at once: balances, levels, characters, gifts, bingo and login bonuses. Several daily
 * things are made to wait again by setting the day they were last had to its default.
 * PreparePlayer differs in that it builds another account under a prepared key, and the character
 * viewer's command only fills the reply.
 */
namespace Server.Features;

/// <summary>Shortcuts for developers.</summary>
public static class TestController
{
    const int CoinsToCharge = 100_000;
    const int OpalsToCharge = 100;

    public static void ChargeCoin(Call call)
    {
        // Give adds no more than the purse has room for: at a total of 999,950,000 coins, only
        // 49,999 of the 100,000 arrive.
        call.Player.Coins.Give(CoinsToCharge);
        call.Player.Opals.Give(OpalsToCharge);
    }

    public static void ResetCoin(Call call)
    {
        // A new purse, not just a new Free, so that paid coins go back to 0 too.
        call.Player.Coins = new() { Free = call.Master.NewAccount.Coins };
        call.Player.Opals = new() { Free = call.Master.NewAccount.Opals };
    }

    public static void DeleteAccount(Call call) => call.Players.Erase(call.Player);

    public static void ResetUserLV(Call call) => call.Player.Exp = 0;

    /// <summary>
    /// Takes the last entry of the level table as experience, so the level reached follows the
    /// table, not the number in the name.
    /// </summary>
    public static void SetUserLV100(Call call) => call.Player.Exp = call.Master.Levels.Player[^1];

    public static void AddAllCharacter(Call call)
    {
        // Passes over characters the player already has, so their growth stays as it is.
        foreach (var id in call.Master.Characters.Keys.Where(id => call.Player.Find(id) is null))
            call.Player.Receive(Reward.Character(id), call.Master, call.Now);
    }

    public static void ResetCharacterStatus(Call call)
    {
        foreach (var owned in call.Player.Characters)
            (owned.Exp, owned.SkillExp, owned.Released) = (0, 0, 0);
    }

    public static void SetCharacterStatusMax(Call call)
    {
        var levels = call.Master.Levels;
        foreach (var owned in call.Player.Characters)
        {
            // Released is raised before Grow, because a character waits at a cap until that cap is
            // released.
            owned.Released = levels.Caps.Length - 1;
            owned.Grow(levels.Character[^1], levels);
            owned.GrowSkill(levels.Skill[^1], call.Master);
        }
    }

    /// <summary>The room's gift of the day waits again, and friends can be sent as many gifts as on a new day.</summary>
    public static void ResetUserGift(Call call)
    {
        call.Player.RoomGiftTaken = default;
        call.Player.Gifts = new();
        foreach (var bond in call.Player.Friends.Values)
            (bond.GiftsSent, bond.GiftCount) = (default, 0);
    }

    public static void ResetVisitor(Call call) => call.Player.VisitorTurn++;

    public static void ResetBingo(Call call) => call.Player.Bingo = new();

    public static void ClearBingo(Call call) => call.Player.Bingo.Cleared = BingoCard.Complete;

    /// <summary>The next arrival is the first day of all bonuses, but of the one that was bought.</summary>
    public static void ResetLoginBonus(Call call)
    {
        var logins = call.Player.Logins;
        // Fields not named here fall back to their defaults, so whatever else belongs to the
        // bought bonus has to be copied as well.
        call.Player.Logins = new()
        {
            OpalsToCome = logins.OpalsToCome,
            OpalDays = logins.OpalDays,
            LastOpals = logins.LastOpals,
        };
    }

    /// <summary>
    /// Leaves the count of days alone, unlike ResetLoginBonus, so the bonus goes on instead of
    /// starting over.
    /// </summary>
    public static void LoginBonusToNextDay(Call call) => call.Player.Logins.Last = default;

    /// <summary>
    /// First throws if the shop has no daily offer.
    /// </summary>
    public static void VipLoginBonusBuy(Call call) =>
        call.Player.ReceivePurchase(call.Master.Shop.Opals.First(offer => offer.Daily), call.Today);

    public static void VipLoginBonusToNextDay(Call call) => call.Player.Logins.LastOpals = default;

    public static void ResetRankingScoreReward(Call call) => call.Player.Scores.RankingPaid = default;

    /// <summary>
    /// Begins a prepared player anew, before the game signs in. It can touch no account but that player's own.
    /// </summary>
    [Access(Access.Open)]
    public static void PreparePlayer(Call call, string name)
    {
        var prepared = call.Master.PreparedPlayers.GetValueOrDefault(name)
            ?? throw CommandFailure.BadKey("NAME", "is no prepared player");
        // The prefix keeps these accounts apart: the name "rich" becomes the key "prepared-rich".
        var mid = PreparedPlayer.MidOf(name);
        // The record is built in a callback because it needs the user id that Create hands to it.
        call.Players.Create(mid, userId => prepared.ToRecord(call.Master, userId, mid, call.Now));
    }

    [Access(Access.Title)]
    public static void GetBaseCharacterDataForCharacterViewer(Call call) =>
        call.Reply["ALL_CHARACTER_LIST"] = CharacterReplies.All(call.Master);
}
