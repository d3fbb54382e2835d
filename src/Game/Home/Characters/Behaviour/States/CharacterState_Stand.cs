using static Lumo.CharacterController;
using static Lumo.CharacterMotionController.AnimationName;

namespace Lumo;

/// <summary>Stands, and looks at whoever gave it the idea.</summary>
public sealed class CharacterState_Stand(CharacterController character) : CharacterState(character, duration: 4)
{
    protected override string[] StateMotionList { get; } = [STAND_LOOP];

    protected override IEnumerator<Wait> OnStateEnter()
    {
        RotateToRefrenceCharacter();
        if (LastState == State.NONE)
            Play(STAND_LOOP);
        yield break;
    }

    protected override IEnumerator<Wait> OnStateExcute()
    {
        NextState = NextStateSelector();
        yield return Wait.Seconds(StateDuration);
    }

    protected override IEnumerator<Wait> OnStateEnd()
    {
        yield return LieDownIfSleepFollows();
    }

    protected override IEnumerator<Wait> Interrupt(Interrupts touch)
    {
        if (touch == Interrupts.PECK)
            yield return Do(AnswerStanding(touch));
        else if (IsFront && IsLow)
        {
            yield return StandUp();
            NextState = State.STAND;
        }
    }
}
