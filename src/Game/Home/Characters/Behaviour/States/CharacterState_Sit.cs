using static Lumo.CharacterController;
using static Lumo.CharacterMotionController.AnimationName;

namespace Lumo;

/// <summary>Sits. A touch gets it on its feet.</summary>
public sealed class CharacterState_Sit(CharacterController character) : CharacterState(character)
{
    /// <summary>Seconds in which it jumps up when it is stroked from behind.</summary>
    const float StartledBlend = 0.05f;

    protected override string[] StateMotionList { get; } = [STAND_LOOP, SIT_START, SIT_LOOP, STAND_START, SLEEP_START];

    protected override IEnumerator<Wait> OnStateEnter()
    {
        if (LastState == State.NONE)
            Play(SIT_LOOP);
        else if (LastState is not (State.SIT or State.SLEEP))
        {
            RotateToRefrenceCharacter();
            yield return CrossFade(SIT_START);
        }
    }

    protected override IEnumerator<Wait> OnStateExcute()
    {
        yield return WaitFor(SIT_LOOP);
        yield return Wait.Seconds(StateDuration);
    }

    protected override IEnumerator<Wait> OnStateEnd()
    {
        NextState = NextStateSelector();
        if (NextState == State.SLEEP)
        {
            yield return CrossFade(SLEEP_START);
            yield return WaitFor(SLEEP_LOOP);
        }
        else if (NextState != State.SIT)
            yield return FadeThrough(STAND_START);
    }

    protected override IEnumerator<Wait> Interrupt(Interrupts touch)
    {
        if (touch == Interrupts.STROKE && !IsFront)
        {
            yield return FadeThrough(STAND_LOOP, StartledBlend);
            yield break;
        }
        TurnToPlayer();
        yield return StandUp();
        NextState = State.STAND;
    }
}
