namespace Lumo;

public sealed partial class DebugPuzzleController
{
    /// <summary>The panel from top to bottom. A number lists its value for unreadable input, then its range.</summary>
    static readonly (string Heading, DebugSetting[] Settings)[] Sections =
    [
        (
            "じかんと おと",
            [
                new("TimeScale", 1, 0.01f, 50),
                new("FrameRate", 60, 1, 60),
                new("LongTapTime", 0.3f, 0.1f, 20),
                new("GameTime", 60, 5, 999),
                new("SECoinCooldown", 0.1f, 0, 10),
                new("SEExplodeCooldown", 0.1f, 0, 10),
            ]
        ),
        ("じどうで あそぶ", [new("IsAutoActive"), new("IsAutoAI"), new("IsAutoFullControl")]),
        (
            "ひょうじ",
            [
                new("IsScoreLog"),
                new("IsScoreLogToFile"),
                new("IsDisplayComboCounter"),
                new("IsDisplayScore"),
                new("IsDisplayChain"),
                new("IsDisplayPom"),
                new("IsDisplayPraise"),
            ]
        ),
        (
            "スコア",
            [
                new("IsServerScoreMode"),
                new("Prefs_UnionScoreRatio", 1, 0, 1000),
                new("Prefs_SparkScoreRatio", 1, 0, 1000),
                new("Prefs_ComboScoreRatio", 1, 0, 1000),
                new("Prefs_PomScoreRatio", 1, 0, 1000),
                new("Prefs_BombLV2PomCount", 1, 0, 100),
                new("Prefs_BombLV3PomCount", 1, 0, 100),
                new("PomScorePow", 2, 0, 1000),
            ]
        ),
        (
            "ピース",
            [
                new("PieceSize", 0.4f, 0.1f, 10),
                new("PiecePosY", 0, -5, 5),
                new("PieceWidth", 0.72f, 0.1f, 5),
                new("PieceHeight", 1.8f, 0.1f, 5),
                new("PieceSlideSpeed", 10, 0.1f, 100),
                new("PieceTypeCount", 4, 1, 5),
                new("PieceUnionCount", 3, 1, 10) { ShownAbove = 1 },
                new("PieceUnionSpeed", 8, 0.1f, 100),
                new("PieceUnionAccelRatio", 1.1f, 0.1f, 100),
                new("PieceUnionMaxSpeed", 20, 0.1f, 100),
                new("PieceUnionLength", 100, 1, 100),
                new("UnionDestroyDelay", 0.5f, 0, 10),
            ]
        ),
        (
            "ボム",
            [
                new("BombLV2BombCount", 3, 1, 50),
                new("BombLV3BombCount", 6, 1, 50),
                new("ExplodeLinkTime", 0.5f, 0, 20),
                new("DestroyDelayAtSpark", 5, 0, 10),
                new("IsWaitForLink"),
                new("IsExplodeFly"),
                new("ExplodeFlyPower", 0.08f, 0, 10),
                new("ExplodeFlyDown", 0.007f, 0, 10),
                new("ExplodeMaxFly", 0.4f, 0, 10),
            ]
        ),
        (
            "フィーバー",
            [
                new("IsFeverAlways"),
                new("IsFeverIgnore"),
                new("FeverPowerStart", 100, 50, 1000),
                new("FeverScoreRate", 3, 0.1f, 50),
                new("FeverTime", 5, 1, 300),
                new("FeverGameTimeAdd", 5, 0, 50),
                new("FreezeBombRatio", 5, 0, 100),
                new("FeverBoostRatio", 1.5f, 0.5f, 3),
                new("FeverDownRatio", 0.7f, 0.5f, 2),
            ]
        ),
        (
            "やわらかさ",
            [
                new("PuniStiffness", 500, 0, 999),
                new("PuniFriction", 5, 0, 100),
                new("PuniForceTap", 200, 0, 999),
                new("PuniForceSlideStop", 50, 0, 999),
                new("PuniForceBombToPiece", 30, 0, 999),
                new("PuniForceBombToBomb", 10, 0, 999),
                new("PuniForceExplode", 100, 0, 999),
            ]
        ),
        (
            "たいせん",
            [
                new("IsChargeAttackPointByGauge"),
                new("IsChargeAttackPointByExtraItem"),
                new("BattleGaugeMax", 100, 10, 999),
                new("BattleAddGaugeUnion", 1, 0, 999),
                new("BattleAddGaugeChain", 10, 0, 999),
                new("BattleAddGaugeBomb", 20, 0, 999),
                new("BattleShieldWaitTime", 5, 0, 999),
                new("BattleGameOverShieldCount", 49, 1, 49),
                new("BattleBehindShieldDiff", 7, -48, 48),
                new("BattleBehindBGMPitch", 2, 0.001f, 48),
                new("BattlePinchShieldCount", 30, 1, 50),
                new("BattlePinchBGMPitch", 2, 0.001f, 48),
                new("TimeoutShieldStartCount", 1, 0, 49),
                new("TimeoutShieldAddCount", 1, 0, 49),
                new("TimeoutShieldStartInterval", 5, 0.1f, 100),
                new("TimeoutShieldIntervalChangeRatio", 1, 0.1f, 10),
            ]
        ),
    ];
}
