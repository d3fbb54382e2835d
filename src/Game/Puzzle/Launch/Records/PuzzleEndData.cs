using static Lumo.AppDefine;

namespace Lumo;

/// <summary>
/// What a play has brought, as the server worked it out. Reading it also stores the player's best scores, sets the
/// notices that home will show, and tells the analytics of the missions cleared.
/// </summary>
public sealed partial class PuzzleEndData : BaseData<PuzzleEndData>
{
    /// <summary>The most kinds of pieces that a report names.</summary>
    public const int CharacterSlots = 5;

    public UserGrowthBox UserGrowth { get; set; } = new();
    public List<CharacterGrowthBox> CharacterGrowthList { get; set; } = [];
    public PuzzleEndLocalData LocalData { get; set; } = new();
    public int MaxChain { get; set; }
    public int MaxCombo { get; set; }

    /// <summary>The play counted for the running event.</summary>
    public bool InEvent { get; set; }

    /// <summary>The event that ran at the start has ended during the play.</summary>
    public bool IsEventFinished { get; set; }
    public bool IsInCampaignExpCharacter { get; set; }

    /// <summary>A campaign's factor, in whole times.</summary>
    public int CampaignExpCharacterRate { get; set; }
    public bool IsInCampaignExpUser { get; set; }
    public int CampaignExpUserRate { get; set; }
    public ClearMissionData ClearMission { get; set; } = new();

    /// <summary>The friend whom the play has overtaken in the week's ranking, if any.</summary>
    public RankUpData? RankUp { get; set; }
    public bool IsRankUp => RankUp is not null;
    public EventMissionData EventMission { get; set; } = new();

    static PuzzleSetupInfo.PuzzlePlayMode PlayMode => Common.Inst.PuzzleSetupInfo.PlayMode;

    public override PuzzleEndData SetData(DBResult r)
    {
        UserGrowth = new UserGrowthBox().SetData(r);
        CharacterGrowthList = [.. ReadCharacterGrowth(r)];
        LocalData = new();
        ClearMission = new();
        ClearMission.SetData(r);
        InEvent = r.GetValue("IN_EVENT", 0) != 0;
        EventMission = new EventMissionData().SetData(r);
        MaxChain = r.GetValue("MAX_CHAIN", 0);
        MaxCombo = r.GetValue("MAX_COMBO", 0);
        RankUp = r.GetRecord<RankUpData>("RANK_UP");
        ReadCampaigns(r);
        SetNotices();
        StoreHighScores(r.NeedMap("SCORE_RESULT"));
        SendKpiDataForClearMissionIfNeeded();
        return this;
    }

    /// <summary>Gives each grown character its kind of piece in the play.</summary>
    public void AttachPieceProfiles(List<PieceProfile> list)
    {
        foreach (var growth in CharacterGrowthList)
            growth.Profile = list.Find(profile => profile.ID == growth.Before.ID);
    }

    static IEnumerable<CharacterGrowthBox> ReadCharacterGrowth(DBResult r) =>
        from slot in Enumerable.Range(1, CharacterSlots)
        let before = r.GetRecord<CharacterData>($"CHARACTER{slot}_BEFORE")
        let after = r.GetRecord<CharacterData>($"CHARACTER{slot}_AFTER")
        where before is not null && after is not null
        select new CharacterGrowthBox { Before = before, After = after };

    static void StoreHighScores(DBResult scores)
    {
        var record = Common.Inst.Data.UserRecordData;
        record.AllHighScore = scores.GetValue("allHighScore", record.AllHighScore);
        record.CurrentHighScore = scores.GetValue("currentHighScore", record.CurrentHighScore);
    }

    void ReadCampaigns(DBResult r)
    {
        IsInCampaignExpCharacter = r.GetValue("IS_IN_CAMPAIGN_CHARACTER_EXP", 0) == 1;
        CampaignExpCharacterRate = r.GetValue("CAMPAIGN_CHARACTER_EXP_RATE", 0) / 100;
        IsInCampaignExpUser = r.GetValue("IS_IN_CAMPAIGN_USER_EXP", 0) == 1;
        CampaignExpUserRate = r.GetValue("CAMPAIGN_USER_EXP_RATE", 0) / 100;
    }

    void SetNotices()
    {
        var hub = Common.Inst;
        if (CharacterGrowthList.Exists(static growth => growth.HasReachedCap))
            hub.ShowLVMaxNotice = LV_MAX_NOTICE_NEED;
        hub.ShowSystemReleaseNoticeBoost = NoticeOf(LV_SYSTEM_RELEASE_NOTICE_BOOST);
        hub.ShowSystemReleaseNoticeFurniture = NoticeOf(LV_SYSTEM_RELEASE_NOTICE_ROOM);
        hub.ShowSystemReleaseNoticeEXItem = NoticeOf(LV_SYSTEM_RELEASE_NOTICE_EX_ITEM);

        int NoticeOf(int level) =>
            UserGrowth.Before.LV < level && level <= UserGrowth.After.LV ? level : LV_SYSTEM_RELEASE_NOTICE_NOT_NEED;
    }

    public sealed class CharacterGrowthBox
    {
        public PieceProfile? Profile { get; set; }
        public CharacterData Before { get; init; } = new();
        public CharacterData After { get; init; } = new();

        /// <summary>The play has brought it to a highest level that coins can still raise.</summary>
        internal bool HasReachedCap => Before.LV < Before.MaxLV && After.LV == After.MaxLV && !After.IsReleaseLVMax;
    }

    public sealed class RankUpData : BaseData<RankUpData>
    {
        public string SelfMID { get; set; } = "";
        public long SelfScore { get; set; }
        public int SelfRank { get; set; }
        public string TargetMID { get; set; } = "";
        public long TargetScore { get; set; }
        public int TargetRank { get; set; }

        public override RankUpData SetData(DBResult r)
        {
            SelfMID = r.GetValue("SELF_MID", "");
            SelfScore = r.GetValue("SELF_SCORE", 0L);
            SelfRank = r.GetValue("SELF_RANK", 0);
            TargetMID = r.GetValue("TARGET_MID", "");
            TargetScore = r.GetValue("TARGET_SCORE", 0L);
            TargetRank = r.GetValue("TARGET_RANK", 0);
            return this;
        }
    }
}
