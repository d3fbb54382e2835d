namespace Lumo;

/// <summary>A character as the server describes it to this player.</summary>
public sealed class CharacterData : BaseData<CharacterData>
{
    /// <summary>The hearts on a character's page, and the intimacy points from one to the next.</summary>
    const int FriendshipLevels = 5;
    const int PointsPerFriendshipLevel = 5000;

    public int ID { get; set; }
    public string Name { get; set; } = "";
    public string NameRoma { get; set; } = "";

    /// <summary>The letter of its skeleton, "A" to "D".</summary>
    public string Bone { get; set; } = "";
    public float Scale { get; set; }
    public int ModelColorID { get; set; }
    public int ColorMain { get; set; }
    public int ColorSub { get; set; }
    public int Voice { get; set; }
    public int Whim { get; set; }
    public int Personality { get; set; }
    public string Detail { get; set; } = "";

    public int IntimacyPoint { get; set; }
    public int IntimacyLV { get; set; }
    public int IntimacyMaxLV { get; set; }
    public float IntimacyRatio { get; set; }
    public int LV { get; set; }
    public int MaxLV { get; set; }
    public int ReleaseLVCoin { get; set; }
    public bool IsReleaseLVMax { get; set; }
    public int EXP { get; set; }
    public float EXPRate { get; set; }

    /// <summary>The score of its piece in a play.</summary>
    public int Point { get; set; }

    /// <summary>1 if the player chose it for the room.</summary>
    public int AppearHome { get; set; }
    public int IsNew { get; set; }
    public bool IsOwner { get; set; }
    public bool IsTocuhed { get; set; }
    public int Satiety { get; set; }

    /// <summary>What its piece does in a play.</summary>
    public string Script { get; set; } = "";
    public int SkillID { get; set; }
    public int SkillLV { get; set; }
    public int SkillMaxLV { get; set; }
    public int SkillEXP { get; set; }
    public float SkillEXPRate { get; set; }

    /// <summary>The description, with "ARG_S1" where the level's values belong.</summary>
    public string SkillDetail { get; set; } = "";
    public bool SkillIsAuto { get; set; }
    public string SkillScript { get; set; } = "";
    public int PassiveSkillID { get; set; }
    public int PassiveSkillType { get; set; }

    /// <summary>When it works: at a play's end 1, throughout 2, at a union 3, an explosion 4, a spark 5.</summary>
    public int PassiveSkillSituation { get; set; }

    /// <summary>What it raises: piece experience 1, piece score 2, total score 3, coins 4, player experience 5.</summary>
    public int PassiveSkillValueType { get; set; }
    public int PassiveSkillValueAdd { get; set; }
    public int PassiveSkillValueRatio { get; set; }
    public string PassiveSkillDetail { get; set; } = "";

    /// <summary>The weight of its piece when new pieces are drawn.</summary>
    public int CreateRatio { get; set; } = 1000;

    /// <summary>The experience at which each skill level begins.</summary>
    public Dictionary<int, SkillEXPData> SkillEXPDict { get; set; } = [];

    public Dictionary<int, ActiveSkillStatusData> ActiveSkillStatusDict { get; set; } = [];

    /// <summary>The active skill at its present level, without which no play can start.</summary>
    public ActiveSkillStatusData SkillStatus => ActiveSkillStatusDict[SkillLV];

    public string SkillDetailText => LV > 0 ? SkillDetailAt(SkillLV) : "";

    public string PassiveSkillDetailText => PassiveSkillDetail;

    /// <summary>Which of the hearts on its page is lit, from 1.</summary>
    public int FriendshipLV => Math.Clamp(IntimacyPoint / PointsPerFriendshipLevel + 1, 1, FriendshipLevels);

    /// <summary>It waits at a level cap that coins can release.</summary>
    public bool CanReleaseLV => LV >= MaxLV && !IsReleaseLVMax;

    /// <summary>The highest skill level that both skill tables have; 0 without tables.</summary>
    public int LastSkillLV => Math.Min(SkillEXPDict.Keys.LastOrDefault(), ActiveSkillStatusDict.Keys.LastOrDefault());

    /// <summary>What the skill does at a level; empty for a level that it doesn't have.</summary>
    public string SkillDetailAt(int skillLV) =>
        ActiveSkillStatusDict.GetValueOrDefault(skillLV)?.GetDetailText(SkillDetail) ?? "";

    /// <summary>The skill level that some experience makes: 2.5 is halfway from level 2 to level 3.</summary>
    public float GetLVRatio(int skillEXP)
    {
        var (level, begin) = (1, 0);
        foreach (var row in SkillEXPDict.Values)
        {
            if (row.EXP > skillEXP)
                return level + (float)(skillEXP - begin) / (row.EXP - begin);
            (level, begin) = (row.LV, row.EXP);
        }
        return LastSkillLV;
    }

    /// <summary>Takes the skill's level and experience from a reply, and nothing else.</summary>
    public void SetSkillGrowth(DBResult r)
    {
        SkillLV = r.GetValue("SKILL_LV", 0);
        SkillEXP = r.GetValue("SKILL_EXP", 0);
        SkillEXPRate = r.GetValue("SKILL_EXP_RATE", 0f);
    }

    public override CharacterData SetData(DBResult r)
    {
        ReadIdentity(r);
        ReadGrowth(r);
        ReadSkills(r);
        if (r.ContainsKey("SKILL_EXP_LIST"))
            SkillEXPDict = ByLevel(r.GetRecords<SkillEXPData>("SKILL_EXP_LIST"), row => row.LV);
        if (r.ContainsKey("SKILL_STATUS_LIST"))
            ActiveSkillStatusDict = ByLevel(r.GetRecords<ActiveSkillStatusData>("SKILL_STATUS_LIST"), row => row.LV);
        return this;
    }

    void ReadIdentity(DBResult r)
    {
        ID = r.GetValue("ID", 0);
        Name = r.GetValue("NAME", "");
        NameRoma = r.GetValue("NAME_ROMA", "");
        Bone = r.GetValue("BONE", "");
        Scale = r.GetValue("MODEL_SCALE", 0) / 100f;
        ModelColorID = r.GetValue("MODEL_COLOR_ID", 0);
        ColorMain = r.GetValue("COLOR_MAIN", 0);
        ColorSub = r.GetValue("COLOR_SUB", 0);
        Voice = r.GetValue("VOICE", 0);
        Whim = r.GetValue("WHIM", 0);
        Personality = r.GetValue("PERSONALITY", 0);
        Detail = r.GetValue("DETAIL", "");
    }

    void ReadGrowth(DBResult r)
    {
        IntimacyPoint = r.GetValue("INTIMACY_POINT", 0);
        IntimacyLV = r.GetValue("INTIMACY_LV", 0);
        IntimacyMaxLV = r.GetValue("INTIMACY_MAX_LV", 0);
        IntimacyRatio = r.GetValue("INTIMACY_RATIO", 0f);
        LV = r.GetValue("LV", 0);
        MaxLV = r.GetValue("MAX_LV", 0);
        ReleaseLVCoin = r.GetValue("RELEASE_LV_COIN", 0);
        IsReleaseLVMax = r.GetValue("IS_RELEASE_LV_MAX", 0) != 0;
        EXP = r.GetValue("EXP", 0);
        EXPRate = r.GetValue("EXP_RATE", 0f);
        Point = r.GetValue("POINT", 0);
        AppearHome = r.GetValue("APPEAR_HOME", 0);
        IsNew = r.GetValue("IS_NEW", 0);
        IsOwner = r.GetValue("IS_OWNER", 0) != 0;
        IsTocuhed = r.GetValue("IS_TOUCHED", 0) != 0;
        Satiety = r.GetValue("SATIETY", 0);
    }

    void ReadSkills(DBResult r)
    {
        Script = r.GetValue("SCRIPT", "");
        SkillID = r.GetValue("SKILL_ID", 0);
        SkillMaxLV = r.GetValue("SKILL_MAX_LV", 0);
        SetSkillGrowth(r);
        SkillDetail = r.GetValue("SKILL_DETAIL", "");
        SkillIsAuto = r.GetValue("SKILL_IS_AUTO", 0) != 0;
        SkillScript = r.GetValue("SKILL_SCRIPT", "");
        PassiveSkillID = r.GetValue("PASSIVE_SKILL_ID", 0);
        PassiveSkillType = r.GetValue("PASSIVE_SKILL_TYPE", 0);
        PassiveSkillSituation = r.GetValue("PASSIVE_SKILL_SITUATION", 0);
        PassiveSkillValueType = r.GetValue("PASSIVE_SKILL_VALUE_TYPE", 0);
        PassiveSkillValueAdd = r.GetValue("PASSIVE_SKILL_VALUE_ADD", 0);
        PassiveSkillValueRatio = r.GetValue("PASSIVE_SKILL_VALUE_RATIO", 0);
        PassiveSkillDetail = r.GetValue("PASSIVE_SKILL_DETAIL", "");
        CreateRatio = r.GetValue("CREATE_RATIO", 1000);
    }

    static Dictionary<int, T> ByLevel<T>(List<T> rows, Func<T, int> level)
    {
        var byLevel = new Dictionary<int, T>();
        foreach (var row in rows)
            byLevel[level(row)] = row;
        return byLevel;
    }
}
