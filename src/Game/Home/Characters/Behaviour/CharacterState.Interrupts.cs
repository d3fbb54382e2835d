using static Lumo.CharacterController;
using static Lumo.CharacterMotionController.AnimationName;

namespace Lumo;

public abstract partial class CharacterState
{
    /// <summary>Seconds in which a character comes to rest under a stroke, and turns round after a poke in the back.</summary>
    protected const float SettleBlend = 0.2f;
    const float TurnRoundBlend = 1;

    /// <summary>The state is dead, but its answer to an interrupt still runs.</summary>
    bool _isAnswering;

    /// <summary>What can break into a state from outside.</summary>
    public enum Interrupts
    {
        STROKE = 0,
        GRAB = 1,
        PECK = 2,
        CANDY = 3,
        SPECIAL = 4,
        RESET = 5,
        PRESENT = 6,
        GREETING = 7,
        VISIT = 8,
        TURNING_AROUND = 9,
    }

    protected bool IsFront => Character.IsCharacterFacingFront();
    protected bool IsLow => Character.IsCharacterSitting;

    internal void OnStateForceEnd()
    {
        (StateExcuting, StateReferenceCharacter) = (false, null);
        Stop();
    }

    internal void Answer(Interrupts type)
    {
        NextState = StateAfter(type);
        _isAnswering = true;
        if (type is Interrupts.STROKE or Interrupts.PECK)
            _currentCoroutine = Do(AnswerTouch(type));
        else
            EndAnswer();
    }

    /// <summary>
    /// What the character does between a stroke or a poke and the next state. That is the touch's own state, unless this
    /// sets another.
    /// </summary>
    protected virtual IEnumerator<Wait> Interrupt(Interrupts touch)
    {
        yield break;
    }

    /// <summary>The answer of a character that is on its feet, or should be.</summary>
    protected IEnumerator<Wait> AnswerStanding(Interrupts touch)
    {
        if (touch == Interrupts.STROKE)
            yield return IsLow ? StandUp() : FadeThrough(STAND_LOOP, SettleBlend);
        else if (IsLow || !IsFront)
        {
            TurnToPlayer();
            yield return IsLow ? StandUp() : FadeThrough(STAND_LOOP, TurnRoundBlend);
            NextState = State.STAND;
        }
    }

    protected void TurnToPlayer()
    {
        if (!IsFront)
            Character.Rotation = 0;
    }

    State StateAfter(Interrupts type) =>
        type switch
        {
            Interrupts.STROKE => State.STROKE,
            Interrupts.GRAB => State.GRAB,
            Interrupts.PECK => State.PECK,
            Interrupts.CANDY => State.CANDY,
            Interrupts.RESET => State.STAND,
            Interrupts.PRESENT => State.PRESENT,
            Interrupts.GREETING => State.GREETING,
            Interrupts.VISIT => State.VISIT,
            Interrupts.TURNING_AROUND => State.TURNING_AROUND,
            _ => NextState,
        };

    IEnumerator<Wait> AnswerTouch(Interrupts touch)
    {
        yield return Do(Interrupt(touch));
        EndAnswer();
    }

    void EndAnswer() => (_isAnswering, Character.Interrupting) = (false, false);
}
