using System.Numerics;

namespace Lumo;

/// <summary>A state that hops, and puts the character back to its place when it ends.</summary>
public abstract class CharacterStateHop(SceneObject character) : CharacterStateBase(character)
{
    readonly Vector3 _beforePosition = character.Place.Position;

    public override void OnEnd() => Place.Position = _beforePosition;

    /// <summary>The height counts from the ground, wherever the character rests.</summary>
    protected void RiseTo(float height) => Place.Position = _beforePosition with { Y = height };
}
