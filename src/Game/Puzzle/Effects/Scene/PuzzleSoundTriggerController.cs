namespace Lumo;

/// <summary>Sounds that a clip can call for.</summary>
public sealed class PuzzleSoundTriggerController : Component
{
    public void PlayActiveSkillFull() => SoundManager.Inst.PlaySE(AppDefine.SE.SKILL_CHARGE, SoundManager.SEType.Skill);
}
