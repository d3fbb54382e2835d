namespace Lumo;

/// <summary>Hops over and over, until the skill is used.</summary>
public sealed class CharacterStateWaitSkill(SceneObject character) : CharacterStateHop(character)
{
    const float JumpTimeMax = 0.5f;
    const float Height = 0.3f;

    float _jumpTime;

    public override void Update(float delta)
    {
        _jumpTime += delta;
        if (_jumpTime >= JumpTimeMax)
            _jumpTime = 0;
        RiseTo(Height * MathF.Sin(MathF.PI * _jumpTime / JumpTimeMax));
    }
}
