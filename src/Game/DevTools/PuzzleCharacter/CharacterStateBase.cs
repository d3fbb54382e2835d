using static Lumo.PuzzleCharacterManager;

namespace Lumo;

/// <summary>What the prototype's character is doing. A new one is made for each change.</summary>
public abstract class CharacterStateBase(SceneObject character)
{
    /// <summary>Whether it has finished, and <see cref="NextState"/> follows.</summary>
    public bool IsEnd { get; protected set; }

    public CharacterStateID NextState { get; protected init; } = CharacterStateID.Wait;

    protected Place Place => character.Place;

    public virtual void Update(float delta) { }

    public virtual void OnStart() { }

    public virtual void OnEnd() { }
}
