using static Lumo.CharacterMotionController.AnimationName;

namespace Lumo;

/// <summary>Joy and dance: a motion on the spot, which goes on without a break if the same state is drawn again.</summary>
public abstract class MoodState(CharacterController character, LoopMotion motion) : CharacterState(character)
{
    protected override string[] StateMotionList { get; } = [STAND_LOOP, motion.Start, motion.Loop, motion.End];

    protected override IEnumerator<Wait> OnStateEnter()
    {
        RotateToRefrenceCharacter();
        if (IsReExcute)
            Play(motion.Loop);
        else if (LastState != Character.CurrentState)
            yield return CrossFade(motion.Start);
    }

    protected override IEnumerator<Wait> OnStateEnd()
    {
        NextState = NextStateSelector();
        if (NextState != Character.CurrentState)
            yield return FadeThrough(motion.End);
        yield return LieDownIfSleepFollows();
    }

    protected override IEnumerator<Wait> Interrupt(Interrupts touch) => AnswerStanding(touch);
}
