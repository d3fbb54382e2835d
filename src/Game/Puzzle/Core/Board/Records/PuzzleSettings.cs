using System.Numerics;
using System.Reflection;

namespace Lumo;

/// <summary>The tuning of a play. Times are seconds, lengths are world units, ratios are plain factors.</summary>
public class PuzzleSettings
{
    /// <summary>What belongs to one play or follows from other settings, and is therefore never copied.</summary>
    static readonly string[] NotCopied =
    [
        nameof(IsGameOverByTimeUp),
        nameof(PieceEnchantedTypeCount),
        nameof(PieceStartPos),
        nameof(CenterPlaceKey),
    ];

    static readonly PropertyInfo[] Copied =
    [
        .. typeof(PuzzleSettings).GetProperties().Where(setting => !NotCopied.Contains(setting.Name)),
    ];

    // The clock and the frames.
    public float TimeScale { get; set; } = 1;
    public int FrameRate { get; set; } = 60;
    public float LongTapTime { get; set; } = 0.3f;
    public float GameTime { get; set; } = 60;
    public bool IsGameOverByTimeUp { get; set; } = true;

    // The developers' tools.
    public bool IsScoreLog { get; set; }
    public bool IsScoreLogToFile { get; set; }
    public bool IsAutoActive { get; set; }
    public bool IsAutoAI { get; set; }
    public bool IsAutoFullControl { get; set; }

    // What is heard and shown. A cooldown is the least gap between two such sounds.
    public float SECoinCooldown { get; set; } = 0.1f;
    public float SEExplodeCooldown { get; set; } = 0.1f;
    public bool IsDisplayComboCounter { get; set; } = true;
    public bool IsDisplayScore { get; set; } = true;
    public bool IsDisplayChain { get; set; } = true;
    public bool IsDisplayPom { get; set; } = true;
    public bool IsDisplayPraise { get; set; } = true;

    /// <summary>Takes the score's ratios and pom counts from the start record instead of the settings below.</summary>
    public bool IsServerScoreMode { get; set; } = true;
    public float UnionScoreRatio { get; set; } = 0.1f;
    public float SparkScoreRatio { get; set; } = 0.1f;
    public float ComboScoreRatio { get; set; } = 0.1f;
    public float PomScoreRatio { get; set; } = 2;

    /// <summary>The power to which a chain's pom count is raised.</summary>
    public float PomScorePow { get; set; } = 1.9f;
    public int BombLV2PomCount { get; set; } = 3;
    public int BombLV3PomCount { get; set; } = 5;

    // The board's geometry. The centre's y gives way to PiecePosY, and the collider's size to PieceHeight.
    public Vector3 PieceCenterPos { get; set; } = new(0, -1, 0);
    public Vector3 PieceStandbyPos { get; set; } = new(-10, 0, 0);
    public float PieceSize { get; set; } = 0.75f;
    public float PiecePosY { get; set; } = -0.18f;
    public float PieceWidth { get; set; } = 0.715f;

    /// <summary>Half the distance between two pieces of a column.</summary>
    public float PieceHeight { get; set; } = 0.384f;
    public float PieceColiderSize { get; set; } = 0.34f;

    /// <summary>Where the place (0, 0) would be. It follows from the geometry.</summary>
    public Vector3 PieceStartPos { get; set; }

    /// <summary>The middle of the board, where the skill stands.</summary>
    public PiecePlaceKey CenterPlaceKey { get; set; }

    // New pieces.
    public float PieceSlideSpeed { get; set; } = 12;

    /// <summary>How many soft bodies there is room for.</summary>
    public int PieceTotalCount { get; set; } = 160;
    public int PieceTypeCount { get; set; } = 5;

    /// <summary>The kinds that this play really has, after its mode and boosts.</summary>
    public int PieceEnchantedTypeCount { get; set; } = 5;

    /// <summary>The fewest pieces that a tap has to gather, besides the tapped one.</summary>
    public int PieceUnionCount { get; set; } = 2;
    public float PieceUnionSpeed { get; set; } = 4;

    /// <summary>How much faster a gathering piece gets at each place that it passes.</summary>
    public float PieceUnionAccelRatio { get; set; } = 2;
    public float PieceUnionMaxSpeed { get; set; } = 50;

    /// <summary>How far a union searches, in places.</summary>
    public int PieceUnionLength { get; set; } = 100;
    public float UnionDestroyDelay { get; set; }

    // Bombs. A bomb's level rises with the number of bombs around it.
    public int BombLV2BombCount { get; set; } = 3;
    public int BombLV3BombCount { get; set; } = 6;
    public float ExplodeLinkTime { get; set; } = 0.2f;
    public float DestroyDelayAtSpark { get; set; } = 0.1f;

    /// <summary>Keeps the places of an exploding chain empty until its last bomb has gone off.</summary>
    public bool IsWaitForLink { get; set; } = true;

    // The hop of the pieces above a blast, in units a step.
    public bool IsExplodeFly { get; set; } = true;
    public float ExplodeFlyPower { get; set; } = 0.08f;
    public float ExplodeFlyDown { get; set; } = 0.007f;
    public float ExplodeMaxFly { get; set; } = 0.4f;

    // The fever.
    public bool IsFeverAlways { get; set; }
    public bool IsFeverIgnore { get; set; }
    public float FeverPowerStart { get; set; } = 200;
    public float FeverScoreRate { get; set; } = 3;
    public float FeverTime { get; set; } = 11;
    public float FeverGameTimeAdd { get; set; } = 7;

    /// <summary>The percentage of new pieces that come as frozen bombs during a fever.</summary>
    public float FreezeBombRatio { get; set; } = 5;

    /// <summary>How much faster pieces fall and gather during a fever.</summary>
    public float FeverBoostRatio { get; set; } = 1.2f;

    /// <summary>How fast fuses burn during a fever.</summary>
    public float FeverDownRatio { get; set; } = 0.7f;

    // The soft bodies.
    public float PuniStiffness { get; set; } = 250;
    public float PuniFriction { get; set; } = 9;
    public float PuniForceTap { get; set; } = 300;
    public float PuniForceSlideStop { get; set; } = 18;
    public float PuniForceBombToPiece { get; set; }
    public float PuniForceBombToBomb { get; set; }
    public float PuniForceExplode { get; set; } = 1;

    // Versus and boss plays.
    public int BattleGaugeMax { get; set; } = 100;
    public int BattleAddGaugeUnion { get; set; }
    public int BattleAddGaugeChain { get; set; } = 10;
    public int BattleAddGaugeBomb { get; set; } = 20;

    /// <summary>Changes nothing: <see cref="MultiPlayGameData"/> has the seconds before an attack lands.</summary>
    public float BattleShieldWaitTime { get; set; } = 5;

    public int BattleGameOverShieldCount { get; set; } = 49;
    public int BattleBehindShieldDiff { get; set; } = 7;
    public float BattleBehindBGMPitch { get; set; } = 2;
    public int BattlePinchShieldCount { get; set; } = 30;
    public float BattlePinchBGMPitch { get; set; } = 4;
    public bool IsChargeAttackPointByGauge { get; set; } = true;
    public bool IsChargeAttackPointByExtraItem { get; set; } = true;
    public int TimeoutShieldStartCount { get; set; } = 1;
    public int TimeoutShieldAddCount { get; set; }
    public float TimeoutShieldStartInterval { get; set; } = 1;
    public float TimeoutShieldIntervalChangeRatio { get; set; } = 0.98f;

    /// <summary>Whether chains may leave items behind.</summary>
    public bool IsExtraItem { get; set; } = true;

    // What a skill changes while it is open.
    public float SkillScoreUpRatio { get; set; } = 1;
    public float SkillCoinUpRatio { get; set; } = 1;
    public int SkillComboUpCount { get; set; }
    public float SkillGameTimeScale { get; set; } = 1;
    public float SkillBombTimeScale { get; set; } = 1;
    public bool SkillAutoUnion { get; set; }

    public void CopyTo(PuzzleSettings data)
    {
        foreach (var setting in Copied)
            setting.SetValue(data, setting.GetValue(this));
    }
}
