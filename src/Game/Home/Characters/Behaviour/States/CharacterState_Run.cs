using static Lumo.CharacterController;
using static Lumo.CharacterMotionController.AnimationName;

namespace Lumo;

/// <summary>Runs to another place. Now and then it trips half way, and always when it is poked.</summary>
public sealed class CharacterState_Run(CharacterController character) : TravelState(character, LoopMotion.Run, speed: 3)
{
    /// <summary>Of 99 runs, so many have a fall.</summary>
    const int TripChance = 24;

    protected override bool StartsAtFullSpeed => LastState == State.STROKE;

    protected override IEnumerator<Wait> OnStateExcute()
    {
        yield return Wait.Seconds(StateDuration / 2);
        if (!IsReExcute && Luck.Rules.Next(99) < TripChance)
            yield return Do(Trip());
        NextState = NextStateSelector();
        yield return Wait.Seconds(StateDuration / 2);
    }

    protected override IEnumerator<Wait> Interrupt(Interrupts touch)
    {
        if (touch == Interrupts.STROKE)
        {
            yield return Do(AnswerStanding(touch));
            yield break;
        }
        Character.LeavePlace();
        if (IsLow)
            TurnToPlayer();
        yield return PlayThrough(IsLow ? STAND_START : FALL_DOWN_START);
        NextState = State.STAND;
    }

    IEnumerator<Wait> Trip()
    {
        (Character.Interrupting, Character.Moving) = (true, false);
        yield return PlayThrough(FALL_DOWN_START);
        yield return CrossFade(RUN_LOOP);
        (Character.Interrupting, Character.Moving) = (false, true);
    }
}
