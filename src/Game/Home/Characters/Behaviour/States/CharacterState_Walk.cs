namespace Lumo;

/// <summary>Walks to another place.</summary>
public sealed class CharacterState_Walk(CharacterController character)
    : TravelState(character, LoopMotion.Walk, speed: 2)
{
    protected override IEnumerator<Wait> OnStateExcute()
    {
        NextState = NextStateSelector();
        yield return Wait.Seconds(StateDuration);
    }

    protected override IEnumerator<Wait> Interrupt(Interrupts touch)
    {
        if (touch == Interrupts.PECK)
            Character.LeavePlace();
        yield return Do(AnswerStanding(touch));
    }
}
