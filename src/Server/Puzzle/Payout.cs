/*
 * Settles a play in one run of Pay: score bonuses, coins, the player's experience, characters,
 * records, then counters. The steps change the player's record and write their keys into the reply
 * as they go, and the score, coins and experience of the early ones feed the later ones. Pays
 * decides whether a play brings coins and experience, Counts whether it reaches records and
 * missions. Plays that pay nothing still pass through the bonus steps, so their reply has those
 * keys too, mostly with zeros. Nothing here marks the play as settled, so Pay must be called once.
 */
using System.Globalization;

namespace Server.Features;

/// <summary>Pays one reported play, and writes into the reply what it has brought.</summary>
sealed class Payout(Call call, OpenPlay play, PlayReport report)
{
    readonly PuzzleTables _tables = call.Master.Puzzle;
    /// <summary>
    /// Taken from the bits stored at the start, not from the boosts that the report repeats.
    /// </summary>
    readonly BoostOffer[] _boosts = play.BoostsOf(call.Master.Puzzle);
    readonly PassiveSkill? _passive = call.Master.Characters.GetValueOrDefault(play.Companion)?.Passive;

    PlayerRecord Player => call.Player;
    Reply Reply => call.Reply;

    /// <summary>A play against the boss brings only damage, and a lesson pays only until the first tutorial's are over.</summary>
    bool Pays =>
        play.Mode switch
        {
            PlayMode.Normal or PlayMode.Trial => true,
            PlayMode.Tutorial => Player.TutorialStep < TutorialSteps.LessonsDone,
            _ => false,
        };

    /// <summary>Whether records, the ranking and missions count the play.</summary>
    bool Counts => Pays && play.Mode != PlayMode.Trial;

    /// <summary>The experience that a score gives the player.</summary>
    public static long ExpOf(long score) => (long)Math.Ceiling(Math.Sqrt(score) / 5 + 100);

    /// <summary>
    /// The order matters: the score bonus uses the level from before this play's experience, and
    /// AddScores shows the bests that KeepRecords has just raised.
    /// </summary>
    public void Pay()
    {
        var score = AddScoreBonuses();
        var coins = PayCoins();
        var exp = GrowPlayer();
        GrowCharacters();
        // Must be decided before KeepRecords, which raises Best to this score. An equal score is
        // no new best.
        var isBest = Counts && score > Player.Scores.Best;
        if (Counts)
        {
            KeepRecords(score, coins);
            TellCounters(score, coins, exp);
        }
        AddScores(score, isBest);
    }

    /// <summary>
    /// Multiplies first, so that only the final fraction is lost: 999 at 50 thousandths gives 49.
    /// The product must fit a long; for a score cut to 10^14 by PlayReport.Bounded that holds up to
    /// a ratio of about 92,000.
    /// </summary>
    static long Share(long amount, int thousandths) => amount * thousandths / 1000;

    static string AsText(long score) => score.ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// Doesn't ask Pays, so the reply names the skill's ratio even when the bonus itself is 0.
    /// </summary>
    int PassiveRatio(PassiveWhat what) => _passive?.What == what ? _passive.Ratio : 0;

    /// <summary>
    /// A fixed part plus a share: Add 100 with ratio 50 on 2000 gives 100 + 100 = 200. In a paying
    /// play the fixed part comes even when the amount is 0.
    /// </summary>
    long PassiveBonus(PassiveWhat what, long amount) =>
        Pays && _passive?.What == what ? _passive.Add + Share(amount, _passive.Ratio) : 0;

    /// <summary>Each bonus is a share of the bare score.</summary>
    long AddScoreBonuses()
    {
        // Ratios are in thousandths: level 20 with a ScoreBonus of 2 gives 40, which is 4 percent.
        var levelRatio = Player.Level(call.Master) * _tables.Level.ScoreBonus;
        var boostRatio = _boosts.Sum(boost => boost.ScoreBonus);
        return report.Score
            + AddBonus("LV_SCORE_BONUS", levelRatio, Share(report.Score, levelRatio))
            + AddBonus("BOOST_SCORE", boostRatio, Share(report.Score, boostRatio))
            + AddBonus(
                "PASSIVE_SKILL_SCORE_BONUS",
                PassiveRatio(PassiveWhat.TotalScore),
                PassiveBonus(PassiveWhat.TotalScore, report.Score)
            );
    }

    /// <summary>
    /// Returns the amount it has written, so that callers can add it up in the same expression.
    /// </summary>
    long AddBonus(string key, int ratio, long amount)
    {
        (Reply[key], Reply[$"{key}_RATIO"]) = (amount, ratio);
        return amount;
    }

    int PayCoins()
    {
        // The balance has to be read before Give changes it.
        var (bare, before) = (Pays ? report.Coin : 0, Player.Coins.Total);
        var boostRatio = _boosts.Sum(boost => boost.CoinBonus);
        var passive = PassiveBonus(PassiveWhat.TotalCoins, bare);
        // The sum is a long and is cut to Purse.Max before it is narrowed to int. This cut figure
        // also goes to the records and counters.
        var coins = (int)
            Math.Min(bare + AddBonus("BOOST_COIN", boostRatio, Share(bare, boostRatio)) + passive, Purse.Max);
        Player.Coins.Give(coins);
        Reply["PASSIVE_SKILL_COIN_BONUS"] = passive;
        (Reply["USER_COIN_BEFORE"], Reply["USER_COIN_AFTER"]) = (before, Player.Coins.Total);
        return coins;
    }

    long GrowPlayer()
    {
        // A score of 1,000,000 gives 1000 / 5 + 100 = 300, and even a score of 0 gives 100 if the
        // play pays.
        var bare = Pays ? ExpOf(report.Score) : 0;
        var passive = PassiveBonus(PassiveWhat.PlayerExp, bare);
        // The campaign multiplies the passive bonus too: (300 + 30) * 2 = 660.
        var exp = (bare + passive) * AddCampaign("USER_EXP", _tables.PlayerExpCampaign);
        var levelBefore = AddLevel("BEFORE");
        // Stops at the last entry of the level table, but never lowers a player who is already
        // beyond it: with a last entry of 1000, 950 + 100 becomes 1000, and 1200 stays. The reply
        // and the counters still get the uncut gain.
        Player.Exp = Math.Min(Player.Exp + exp, Math.Max(Player.Exp, call.Master.Levels.Player[^1]));
        var level = AddLevel("AFTER");
        Reply["PASSIVE_SKILL_EXP_BONUS"] = passive;
        Reply["USER_DELTA_EXP_WITHOUT_CAMPAIGN"] = bare + passive;
        Reply["USER_DELTA_EXP_WITH_CAMPAIGN"] = exp;
        // The bonus at the new level; this play's score was worked out with the old one.
        Reply["USER_LV_AFTER_SCORE_BONUS"] = level * _tables.Level.ScoreBonus;
        RewardLevels(level - levelBefore);
        return exp;
    }

    int AddLevel(string when)
    {
        var level = Player.Level(call.Master);
        Reply[$"USER_LV_{when}"] = level;
        Reply[$"USER_EXP_{when}"] = Player.Exp;
        Reply[$"USER_EXP_RATE_{when}"] = Levels.Progress(call.Master.Levels.Player, Player.Exp);
        return level;
    }

    /// <summary>The opals go into the present box, since no reply on the way home carries their balance.</summary>
    void RewardLevels(int gained)
    {
        var (hearts, opals) = (gained * _tables.Level.Hearts, gained * _tables.Level.Opals);
        Player.ReceiveHearts(hearts, PresentReason.LevelUp, call.Now);
        // Avoids an empty present when no level was gained. AP is read below, after the hearts
        // have come in.
        if (opals > 0)
            Player.Presents.Add(Reward.Opals(opals), PresentReason.LevelUp, call.Now);
        (Reply["LV_UP_HEART"], Reply["LV_UP_OPAL"], Reply["AP"]) = (hearts, opals, Player.Hearts.Count);
    }

    /// <returns>How many times the experience counts today.</returns>
    int AddCampaign(string key, Campaign campaign)
    {
        // A play that pays nothing counts as outside the campaign: the flag is off and the rate is
        // 100. Two times gives 200.
        var times = Pays ? campaign.TimesOn(call.Today) : 1;
        Reply[$"IS_IN_CAMPAIGN_{key}"] = (times > 1).AsFlag();
        Reply[$"CAMPAIGN_{key}_RATE"] = times * 100;
        return times;
    }

    /// <summary>Only the player's own characters grow. The client has counted the companion's passive skill in.</summary>
    void GrowCharacters()
    {
        var times = AddCampaign("CHARACTER_EXP", _tables.CharacterExpCampaign);
        foreach (var (slot, id) in report.Characters.Index())
        {
            // Skips the friend's character even if the player owns the same one. While
            // FriendCharacter is at its default of 0, the test also skips unused slots.
            if (id == play.FriendCharacter || Player.Find(id) is not { } owned)
                continue;
            Reply[$"CHARACTER{slot + 1}_BEFORE"] = call.Describe(owned);
            // Widened before multiplying and then held at int's limit, so a large figure can't
            // wrap to a negative one. Grow has to stand between the two descriptions.
            if (Pays)
                owned.Grow(int.CreateSaturating((long)report.Exps[slot] * times), call.Master.Levels);
            Reply[$"CHARACTER{slot + 1}_AFTER"] = call.Describe(owned);
        }
    }

    void KeepRecords(long score, int coins)
    {
        var scores = Player.Scores;
        // Kept because the lines below overwrite it, and RankUp needs the week's best from before
        // this play.
        var bestOfWeekBefore = scores.BestOfWeek;
        scores.Plays++;
        scores.Bombs = int.CreateSaturating((long)scores.Bombs + report.BombCount);
        scores.MaxChain = Math.Max(scores.MaxChain, report.MaxChain);
        scores.MaxCombo = Math.Max(scores.MaxCombo, report.MaxCombo);
        scores.MaxCoins = Math.Max(scores.MaxCoins, coins);
        scores.Best = Math.Max(scores.Best, score);
        scores.BestOfWeek = Math.Max(scores.BestOfWeek, score);
        if (score > bestOfWeekBefore)
            RankUp.AddToReply(call, bestOfWeekBefore);
    }

    /// <summary>
    /// Reports each figure twice, once to be summed and once as a single play's best. Score, coins
    /// and experience are those after bonuses, and boosts count as used items.
    /// </summary>
    void TellCounters(long score, int coins, long exp)
    {
        (Condition Total, Condition Best, long Amount)[] figures =
        [
            (Condition.ScoreTotal, Condition.ScoreOnce, score),
            (Condition.ExpTotal, Condition.ExpOnce, exp),
            (Condition.GetCoinTotal, Condition.GetCoinOnce, coins),
            (Condition.UseItemTotal, Condition.UseItemOnce, _boosts.Length),
            (Condition.FeverTotal, Condition.FeverOnce, report.FeverCount),
            (Condition.UnionTotal, Condition.UnionOnce, report.Unions.Sum(count => (long)count)),
            (Condition.SparkTotal, Condition.SparkOnce, report.Sparks.Sum(count => (long)count)),
            (Condition.ChainTotal, Condition.ChainOnce, report.ChainCount),
            (Condition.ComboTotal, Condition.ComboOnce, report.ComboCount),
            (Condition.UseSkillTotal, Condition.UseSkillOnce, report.UseSkillCount),
        ];
        foreach (var (total, best, amount) in figures)
        {
            call.Report(total, amount);
            call.Report(best, amount);
        }
        // These are already maxima within one play, so they have no total to go with them.
        call.Report(Condition.MaxUnionOnce, report.MaxUnionOnce);
        call.Report(Condition.MaxChainOnce, report.MaxChain);
        call.Report(Condition.MaxComboOnce, report.MaxCombo);
        call.Report(Condition.PlayTotal);
    }

    void AddScores(long score, bool isBest)
    {
        Reply["SCORE_RESULT"] = new Reply
        {
            ["SCORE"] = AsText(score),
            ["IS_HIGHSCORE"] = isBest.AsFlag(),
            ["allHighScore"] = AsText(Player.Scores.Best),
            ["currentHighScore"] = AsText(Player.Scores.BestOfWeek),
        };
        (Reply["MAX_CHAIN"], Reply["MAX_COMBO"]) = (report.MaxChain, report.MaxCombo);
    }
}
