using static Lumo.CharacterMotionController.AnimationName;

namespace Lumo;

/// <summary>Throws a fit, and sulks for a while.</summary>
public sealed class CharacterState_Angry(CharacterController character) : CharacterState(character, duration: 4)
{
    const float AngerSeconds = 1;

    protected override string[] StateMotionList { get; } = [STAND_LOOP, ANGRY];

    protected override IEnumerator<Wait> OnStateEnter()
    {
        ShowEffect(TouchEffectController.EffectType.ANGRY, AngerSeconds);
        RotateToRefrenceCharacter();
        yield break;
    }

    protected override IEnumerator<Wait> OnStateExcute()
    {
        yield return PlayThrough(ANGRY);
        NextState = NextStateSelector();
        yield return Wait.Seconds(StateDuration);
    }

    protected override IEnumerator<Wait> OnStateEnd()
    {
        yield return LieDownIfSleepFollows();
    }

    protected override IEnumerator<Wait> Interrupt(Interrupts touch) => AnswerStanding(touch);
}
