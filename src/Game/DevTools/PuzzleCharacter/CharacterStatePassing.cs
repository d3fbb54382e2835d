using static Lumo.PuzzleCharacterManager;

namespace Lumo;

/// <summary>A state that lasts for one update, and then gives way to another.</summary>
public abstract class CharacterStatePassing : CharacterStateBase
{
    protected CharacterStatePassing(SceneObject character, CharacterStateID next)
        : base(character) => NextState = next;

    public override void Update(float delta) => IsEnd = true;
}
