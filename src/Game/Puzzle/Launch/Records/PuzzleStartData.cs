namespace Lumo;

/// <summary>What the server decided when a play began: who takes part, the tuning, the scripts and the event.</summary>
public sealed partial class PuzzleStartData : BaseData<PuzzleStartData>
{
    const int MaxOtherCharacters = 5;
    const int MaxItemCharacters = 19;

    public UserData User { get; set; } = new();
    public StartBoostBox ItemBoost { get; set; } = new();
    public UserLVBonusBox UserLVBonus { get; set; } = new();
    public CharacterBox Character { get; set; } = new();
    public PuzzleData Puzzle { get; set; } = new();
    public List<BombTimeData> BombTimeList { get; set; } = [];
    public List<BombTimeUnionBonusData> BombTimeUnionBonusList { get; set; } = [];

    /// <summary>In ascending order of the combo.</summary>
    public List<ComboTimeData> ComboTimeList { get; set; } = [];
    public List<ExtraItemDropData> ItemDropList { get; set; } = [];
    public List<UnionSecondCoinData> UnionSecondCoinList { get; set; } = [];
    public List<ExplodeSecondCoinData> ExplodeSecondCoinList { get; set; } = [];
    public EventData Event { get; set; } = new();

    public override PuzzleStartData SetData(DBResult r)
    {
        User = new() { LV = r.NeedMap("USER").GetValue("LV", 0) };
        ItemBoost = StartBoostBox.Of(Common.Inst.PuzzleSetupInfo);
        UserLVBonus = new() { ScoreRatio = r.GetMap("USER_LV_BONUS").GetValue("SCORE_BONUS_RATIO", 0) };
        Character = new()
        {
            Main = new CharacterData().SetData(r.NeedMap("MAIN_CHARACTER")),
            Sub = new CharacterData().SetData(r.NeedMap("SUB_CHARACTER")),
            OtherList = ReadNumbered(r, "OTHER_CHARACTER", MaxOtherCharacters),
            ExtraItemList = ReadNumbered(r, "ITEM_CHARACTER", MaxItemCharacters),
        };
        Puzzle = r.GetRecord<PuzzleData>("PUZZLE") ?? new();
        ReadTables(r);
        ReadEvent(r.GetMap("EVENT"));
        return this;
    }

    /// <summary>The characters under a key with 1, 2 and so on behind it, up to the first gap.</summary>
    static List<CharacterData> ReadNumbered(DBResult r, string key, int most)
    {
        List<CharacterData> characters = [];
        while (characters.Count < most && r.GetRecord<CharacterData>($"{key}{characters.Count + 1}") is { } character)
            characters.Add(character);
        return characters;
    }

    public sealed class UserData
    {
        public int LV { get; init; }
    }

    /// <summary>The boosts in force.</summary>
    public sealed class StartBoostBox
    {
        public bool UsePlusScore { get; init; }
        public bool UsePlusCoin { get; init; }
        public bool UsePlusTime { get; init; }
        public bool UseMinusPieceType { get; init; }
        public bool UseFeverMax { get; init; }
        public bool UseSkillMax { get; init; }

        /// <summary>In the order of the boosts' item ids, as the commands number them.</summary>
        public bool[] Flags => [UsePlusScore, UsePlusCoin, UsePlusTime, UseMinusPieceType, UseFeverMax, UseSkillMax];

        public static StartBoostBox Of(PuzzleSetupInfo setup) =>
            new()
            {
                UsePlusScore = setup.IsPlusScore,
                UsePlusCoin = setup.IsPlusCoin,
                UsePlusTime = setup.IsPlusTime,
                UseMinusPieceType = setup.IsMinusPieceType,
                UseFeverMax = setup.IsFeverMax,
                UseSkillMax = setup.IsSkillMax,
            };
    }

    public sealed class UserLVBonusBox
    {
        /// <summary>What the player's level adds to the score, in thousandths of it.</summary>
        public int ScoreRatio { get; init; }
    }

    public sealed class CharacterBox
    {
        public CharacterData Main { get; init; } = new();

        /// <summary>The companion, with ID 0 if there is none. Its pieces come only if it is among the others too.</summary>
        public CharacterData Sub { get; init; } = new();
        public List<CharacterData> OtherList { get; init; } = [];
        public List<CharacterData> ExtraItemList { get; init; } = [];
        public List<CharacterData> EventItemList { get; init; } = [];
    }

    /// <summary>The score's tuning, the script that all pieces share, and the texts of the time extension offer.</summary>
    public sealed class PuzzleData : BaseData<PuzzleData>
    {
        public int PuzzleID { get; set; }
        public string TimeExtensionCheer1 { get; set; } = "";
        public string TimeExtensionCheer2 { get; set; } = "";
        public string BaseScript { get; set; } = "";
        public float UnionScoreRatio { get; set; }
        public float SparkScoreRatio { get; set; }
        public float ComboScoreRatio { get; set; }
        public float PomScoreRatio { get; set; }
        public int BombLV2PomCount { get; set; }
        public int BombLV3PomCount { get; set; }

        public override PuzzleData SetData(DBResult r)
        {
            PuzzleID = r.GetValue("PUZZLE_ID", 0);
            TimeExtensionCheer1 = r.GetValue("TIME_EXTENSION_CHEER1", "");
            TimeExtensionCheer2 = r.GetValue("TIME_EXTENSION_CHEER2", "");
            BaseScript = r.GetValue("BASE_SCRIPT", "");
            UnionScoreRatio = r.GetThousandths("UNION_SCORE_RATIO");
            SparkScoreRatio = r.GetThousandths("SPARK_SCORE_RATIO");
            ComboScoreRatio = r.GetThousandths("COMBO_SCORE_RATIO");
            PomScoreRatio = r.GetThousandths("POM_SCORE_RATIO");
            BombLV2PomCount = r.GetValue("BOMB_LV2_POM_COUNT", 0);
            BombLV3PomCount = r.GetValue("BOMB_LV3_POM_COUNT", 0);
            return this;
        }
    }
}
