using System.Numerics;

namespace Lumo;

/// <summary>The settings of the running play. They remember what was applied, so that a skill's changes can be undone.</summary>
public sealed class PuzzleSettingsWithControl : PuzzleSettings
{
    PuzzleSettings? _backup;

    /// <summary>Puts the settings into effect. Other kinds or another geometry clear the board.</summary>
    /// <param name="isBackup">True at the start of a play, which also clears score and coins.</param>
    public void Apply(bool isBackup)
    {
        CopyTo(_backup ??= new PuzzleSettings());
    }

    /// <summary>Undoes what a skill has changed.</summary>
    public void RestoreForSkill()
    {
        if (_backup is null)
            return;
        BombLV2BombCount = _backup.BombLV2BombCount;
        BombLV3BombCount = _backup.BombLV3BombCount;
        SkillScoreUpRatio = _backup.SkillScoreUpRatio;
        SkillCoinUpRatio = _backup.SkillCoinUpRatio;
        SkillComboUpCount = _backup.SkillComboUpCount;
        SkillGameTimeScale = _backup.SkillGameTimeScale;
        SkillBombTimeScale = _backup.SkillBombTimeScale;
        SkillAutoUnion = _backup.SkillAutoUnion;
    }
}
