/*
 * Gathers the figures of one finished play for the analytics. Each kind of play has its SetDataFor
 * method: the four solo kinds end in SetDataForSoloPlay, which takes the player's growth, the
 * skill, the boosts and the lottery characters and leaves the board's counts to SetCounters, while
 * a battle fills in fewer figures by itself. Characters, skills and items are appended to lists,
 * so a record that is used again needs a Clear in between, or it holds the entries of both plays.
 */
namespace Lumo;

/// <summary>The figures of a finished play.</summary>
public sealed partial class PlayendKpiData() : KpiDataBase(KpiEventName.PLAYEND)
{
    public void AddCharacterData(string characterID, string characterLevel) =>
        L_CHAR.Add(new(characterID, characterLevel));

    public void AddFriendCharacterData(string characterID, string characterLevel) =>
        L_FCHAR.Add(new(characterID, characterLevel));

    public void AddSkillData(string skillID, string skillLV, int count) => L_SKILL.Add(new(skillID, skillLV, count));

    public void AddItemData(string itemID, int count) => L_ITEM.Add(new(itemID, count));

    public void AddLotteryCharacterData(string characterID, bool isOwn) =>
        L_LCHAR.Add(new(characterID, ConvertBoolToStr(isOwn)));

    public void SetDataForSingle(PuzzleEndData endData) => SetDataForOwnPair(L_GMOD_CODE.SINGLE, endData);

    public void SetDataForEvent(PuzzleEndData endData) => SetDataForOwnPair(L_GMOD_CODE.EVENT, endData);

    /// <summary>The leader of a trial play is a friend's.</summary>
    public void SetDataForTrial(PuzzleEndData endData)
    {
        var leader = endData.LocalData.CharacterMain;
        // The friend's leader goes into L_FCHAR instead of L_CHAR, but its skill still lands in
        // L_SKILL, since SetDataForSoloPlay reads it from CharacterMain.
        AddFriendCharacterData(ToText(leader.ID), ToText(leader.LV));
        AddCharacter(endData.LocalData.CharacterSub);
        SetDataForSoloPlay(L_GMOD_CODE.TRIAL, endData);
    }

    public void SetDataForTutorial(PuzzleEndData endData)
    {
        // Only the leader is noted for a tutorial; CharacterSub is not read.
        AddCharacter(endData.LocalData.CharacterMain);
        SetDataForSoloPlay(L_GMOD_CODE.TUTORIAL, endData);
    }

    /// <summary>
    /// Leaves the score, the gains, the counters, the boosts and the lottery characters untouched,
    /// so they are 0 or empty on a new record. The level is the player's at the time of this call,
    /// whereas solo plays take the one from before the play.
    /// </summary>
    public void SetDataForPVP(L_PWIN_CODE playWin, BattleEndData endData)
    {
        (L_ULV_S, L_GMOD, L_PWIN) = (ToText(Data.User.LV), nameof(L_GMOD_CODE.PVP), playWin.ToString());
        L_PTM = (int)endData.GamePlayTime;
        L_REP = L_IREP = ConvertBoolToStr(isTrue: false);
        AddCharacter(endData.CharacterMain);
        AddCharacter(endData.CharacterSub);
        AddSkill(endData.CharacterMain, endData.UseSkillCount);
    }

    public override void Clear()
    {
        (L_TAG, L_ULV_S, L_GMOD, L_PWIN, L_REP, L_IREP) = ("", "", "", "", "", "");
        (L_SCR, L_GOLD_G, L_EXPR_G, L_PTM) = (0, 0, 0, 0);
        L_CHAR.Clear();
        L_ITEM.Clear();
        L_SKILL.Clear();
        L_FCHAR.Clear();
        L_LCHAR.Clear();
        // Copies the counters of a fresh, unplayed set, so that a counter added to SetCounters is
        // reset here as well.
        SetCounters(new PuzzleEndData.PuzzleEndLocalData());
    }

    protected override void OnGetJsonData()
    {
        base.OnGetJsonData();
        // Set here and not by the SetDataFor methods, so the tag is filled in again after a Clear.
        L_TAG = nameof(L_TAG_CODE.PLAYEND);
    }

    /// <summary>An average over nothing is no number, and counts as 0.</summary>
    static int Truncate(float average) => float.IsFinite(average) ? (int)average : 0;

    void SetDataForOwnPair(L_GMOD_CODE gameMode, PuzzleEndData endData)
    {
        AddCharacter(endData.LocalData.CharacterMain);
        AddCharacter(endData.LocalData.CharacterSub);
        SetDataForSoloPlay(gameMode, endData);
    }

    /// <summary>
    /// A solo play is recorded as a WIN. The gains are differences between the player before and
    /// after it: 500 coins before and 620 after give an L_GOLD_G of 120.
    /// </summary>
    void SetDataForSoloPlay(L_GMOD_CODE gameMode, PuzzleEndData endData)
    {
        var (before, after, play) = (endData.UserGrowth.Before, endData.UserGrowth.After, endData.LocalData);
        (L_ULV_S, L_GMOD, L_PWIN) = (ToText(before.LV), gameMode.ToString(), nameof(L_PWIN_CODE.WIN));
        (L_SCR, L_GOLD_G, L_EXPR_G) = (endData.UserGrowth.Score, after.Coin - before.Coin, after.EXP - before.EXP);
        // The cast drops the fraction: 92.7 becomes 92.
        L_PTM = (int)play.Status.GamePlayTime;
        // Judged by the state before the play: level 1 with no experience counts as the first one.
        L_REP = ConvertBoolToStr(before is { LV: 1, EXP: 0 });
        L_IREP = ConvertBoolToStr(play.IsTimeExtended);
        AddSkill(play.CharacterMain, play.UseSkillCount);
        SetCounters(play);
        // Read from the live boosts and not from endData, so this has to run while the boosts of
        // the play are still in force. Each is noted with a count of 1.
        foreach (var boost in Boost.All.Where(static boost => boost.IsInForce))
            AddItemData(ToText(boost.ItemID), 1);
        AddLotteryCharacterData(ToText(play.LotteryCharacterID1), play.HasLotteryPiece1);
        AddLotteryCharacterData(ToText(play.LotteryCharacterID2), play.HasLotteryPiece2);
        AddLotteryCharacterData(ToText(play.LotteryCharacterID3), play.HasLotteryPiece3);
        // With IsMinusPieceType set, the list ends after the third character.
        if (!Common.Inst.PuzzleSetupInfo.IsMinusPieceType)
            AddLotteryCharacterData(ToText(play.LotteryCharacterID4), play.HasLotteryPiece4);
    }

    /// <summary>
    /// Averages lose their fraction, so 3.8 becomes 3, and one that is NaN, as 0 / 0 gives, becomes
    /// 0.
    /// </summary>
    void SetCounters(PuzzleEndData.PuzzleEndLocalData play)
    {
        var status = play.Status;
        L_NFEV = play.FeverCount;
        L_EXPLD_LV1 = status.BombExplodeCountAsLV1;
        L_EXPLD_LV2 = status.BombExplodeCountAsLV2;
        L_EXPLD_LV3 = status.BombExplodeCountAsLV3;
        (L_POM_MAX, L_POM_AVG) = (status.MaxPom, Truncate(status.AveragePom));
        (L_EXPLD_FEV, L_EXPLD_MNL, L_EXPLD_AT) = (
            status.ExplodeCountInFever,
            status.ExplodeCountAsManual,
            status.ExplodeCountAsAuto
        );
        (L_TAP, L_MTAP, L_USE_REF) = (status.TapCount, status.TapMissCount, status.RefreshCount);
        L_USE_TIME = play.ExtraItemTimeUsedCount;
        L_USE_COIN = play.ExtraItemCoinUsedCount;
        L_USE_SCR = play.ExtraItemScoreUsedCount;
        (L_DEL_MUNY, L_SCR_MUNY_AVE) = (play.TotalErasePieceCount, Truncate(play.AveragePieceScore));
        (L_CMB_MAX, L_CMB_AVE) = (play.MaxComboCount, Truncate(play.AverageComboCount));
        (L_CHN_MAX, L_EXPLD_SM_AVE) = (status.MaxChain, Truncate(status.AverageExplodeBombCount));
    }

    void AddCharacter(CharacterData character) => AddCharacterData(ToText(character.ID), ToText(character.LV));

    void AddSkill(CharacterData leader, int uses) => AddSkillData(ToText(leader.SkillID), ToText(leader.SkillLV), uses);
}
