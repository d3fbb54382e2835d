namespace Server.Features;

/// <summary>What a command can report with <see cref="Call.Report"/>. The numbers up to 31 are the client's.</summary>
public enum Condition
{
    ScoreTotal = 1,
    ExpTotal = 2,
    UseItemTotal = 3,
    FeverTotal = 4,
    UnionTotal = 5,
    ChainTotal = 6,
    ComboTotal = 7,
    UseSkillTotal = 8,
    GetCoinTotal = 9,
    PlayTotal = 10,
    ScoreOnce = 11,
    ExpOnce = 12,
    UseItemOnce = 13,
    FeverOnce = 14,
    UnionOnce = 15,
    ChainOnce = 16,
    ComboOnce = 17,
    UseSkillOnce = 18,
    GetCoinOnce = 19,
    MaxUnionOnce = 20,
    TreasureBox = 21,
    SparkTotal = 22,
    SparkOnce = 23,
    MaxChainOnce = 24,
    MaxComboOnce = 25,
    TutorialStep10 = 26,
    TutorialStep20 = 27,
    TutorialStep30 = 28,
    TutorialStep40 = 29,
    TutorialStep60 = 30,
    TutorialStep70 = 31,

    // The server's own.
    LevelCapReleased = 101,
    HeartSent = 102,
    FurnitureBought = 103,
    GachaDrawn = 104,
    PresentReceived = 105,
}
