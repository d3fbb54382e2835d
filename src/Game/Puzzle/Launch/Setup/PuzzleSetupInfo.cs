namespace Lumo;

/// <summary>What the next play is: its mode and the boosts chosen for it.</summary>
public sealed class PuzzleSetupInfo
{
    public PuzzlePlayMode PlayMode { get; set; } = PuzzlePlayMode.NORMAL;

    /// <summary>The player's choice. A play reads the properties below, which know that some modes take no boosts.</summary>
    public bool UsePlusScore { get; set; }
    public bool UsePlusCoin { get; set; }
    public bool UsePlusTime { get; set; }
    public bool UseMinusPieceType { get; set; }
    public bool UseFeverMax { get; set; }
    public bool UseSkillMax { get; set; }

    /// <summary>Only the setup shows what boosts cost, and only these plays go through it.</summary>
    public bool CanBoost => PlayMode is PuzzlePlayMode.NORMAL or PuzzlePlayMode.TRIAL;

    public bool IsPlusScore => CanBoost && UsePlusScore;
    public bool IsPlusCoin => CanBoost && UsePlusCoin;
    public bool IsPlusTime => CanBoost && UsePlusTime;
    public bool IsMinusPieceType => CanBoost && UseMinusPieceType;
    public bool IsFeverMax => CanBoost && UseFeverMax;
    public bool IsSkillMax => CanBoost && UseSkillMax;

    public enum PuzzlePlayMode
    {
        NORMAL = 1,

        /// <summary>With a friend's character.</summary>
        TRIAL = 2,

        /// <summary>Against another player.</summary>
        MULTI = 3,
        TUTORIAL = 4,
        BOSS = 5,
    }
}
