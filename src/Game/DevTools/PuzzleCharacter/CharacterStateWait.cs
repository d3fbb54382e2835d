namespace Lumo;

/// <summary>Rests until an event comes.</summary>
public sealed class CharacterStateWait(SceneObject character) : CharacterStateBase(character);
