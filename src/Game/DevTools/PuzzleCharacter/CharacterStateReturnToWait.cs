using static Lumo.PuzzleCharacterManager;

namespace Lumo;

/// <summary>Settles after the skill.</summary>
public sealed class CharacterStateReturnToWait(SceneObject character)
    : CharacterStatePassing(character, CharacterStateID.Wait);
