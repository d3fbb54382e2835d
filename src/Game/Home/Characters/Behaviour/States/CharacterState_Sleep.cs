using static Lumo.CharacterController;
using static Lumo.CharacterMotionController.AnimationName;

namespace Lumo;

/// <summary>Sleeps, and regains its stamina. A touch wakes it.</summary>
public sealed class CharacterState_Sleep(CharacterController character) : CharacterState(character, duration: 5)
{
    protected override string[] StateMotionList { get; } = [SLEEP_LOOP, SLEEP_END, SIT_LOOP];

    protected override IEnumerator<Wait> OnStateEnter()
    {
        if (LastState == State.NONE)
            Play(SLEEP_LOOP);
        yield break;
    }

    protected override IEnumerator<Wait> OnStateExcute()
    {
        TouchEffectController.Inst?.PlayEffect(Character, TouchEffectController.EffectType.SLEEP);
        yield return Wait.Seconds(StateDuration);
    }

    protected override IEnumerator<Wait> OnStateEnd()
    {
        NextState = NextStateSelector();
        if (NextState == State.SLEEP)
            yield break;
        TouchEffectController.StopEffect(Character.CurrentTouchEffect);
        yield return Do(NextState == State.SIT ? Motion.SleepToSit() : Motion.SleepToStand());
    }

    protected override IEnumerator<Wait> Interrupt(Interrupts touch)
    {
        if (IsLow)
        {
            yield return Do(Motion.SleepToSitImmediately());
            NextState = State.SIT;
        }
        else if (!IsFront)
        {
            TurnToPlayer();
            yield return FadeThrough(STAND_LOOP, SettleBlend);
            NextState = State.STAND;
        }
    }
}
