using static Lumo.PuzzleCharacterManager;

namespace Lumo;

/// <summary>The skill is used.</summary>
public sealed class CharacterStateUseSkill(SceneObject character)
    : CharacterStatePassing(character, CharacterStateID.ReturnToWait);
