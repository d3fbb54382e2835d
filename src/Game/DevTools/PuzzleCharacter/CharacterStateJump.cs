/*
 * Traces half a sine wave, 0.2 high at 0.15 s, then sets IsEnd, upon which the manager goes on to
 * Wait.
 */
namespace Lumo;

/// <summary>One hop.</summary>
public sealed class CharacterStateJump(SceneObject character) : CharacterStateHop(character)
{
    const float JumpTimeMax = 0.3f;
    const float Height = 0.2f;

    float _jumpTime;

    public override void Update(float delta)
    {
        _jumpTime += delta;
        if (_jumpTime <= JumpTimeMax)
            RiseTo(Height * MathF.Sin(MathF.PI * _jumpTime / JumpTimeMax));
        else
            IsEnd = true;
    }
}
