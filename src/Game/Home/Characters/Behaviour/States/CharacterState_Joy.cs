namespace Lumo;

/// <summary>Jumps for joy.</summary>
public sealed class CharacterState_Joy(CharacterController character) : MoodState(character, LoopMotion.Joy)
{
    protected override IEnumerator<Wait> OnStateExcute()
    {
        yield return Wait.Seconds(StateDuration);
    }
}
