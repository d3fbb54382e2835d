using static Lumo.SoundManager;

namespace Lumo;

/// <summary>Sounds that a clip can call for.</summary>
public sealed class PuzzleSoundTriggerController : Component
{
    const string FeverSound = "se_fever";

    public void PlayActiveSkillFull() => Inst.PlaySE(AppDefine.SE.SKILL_CHARGE, SEType.Skill);

    /// <summary>A fever that a boost only promises, before the play, is silent.</summary>
    public void PlayFever()
    {
        if (PuzzleManager.Inst!.IsOpened)
            Inst.PlaySE(FeverSound, SEType.Voice3);
    }

    protected override void OnCreate() => Inst.PreloadForScene(FeverSound);
}
