using static Lumo.PuzzleCharacterManager;

namespace Lumo;

/// <summary>The gauge has just become full.</summary>
public sealed class CharacterStateSkillGaugeMax(SceneObject character)
    : CharacterStatePassing(character, CharacterStateID.WaitSkill);
