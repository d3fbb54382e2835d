namespace Lumo;

/// <summary>Runs the prototype of the play's character, whose events come from the scene's buttons.</summary>
public sealed class CharacterTestManager : Component
{
    PuzzleCharacterManager _characterManager = null!;

    public SceneObject Character { get; set; } = null!;

    public void OnAddSkillGauge() => _characterManager.OnAddSkillGauge();

    public void OnSkillGaugeMax() => _characterManager.OnSkillGaugeMax();

    public void OnUseSkill() => _characterManager.OnUseSkill();

    protected override void OnStart() => _characterManager = new PuzzleCharacterManager(Character);

    protected override void OnUpdate() => _characterManager.Update(Time.Delta);
}
