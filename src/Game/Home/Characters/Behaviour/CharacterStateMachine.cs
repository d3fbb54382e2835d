using static Lumo.CharacterController;
using static Lumo.CharacterState;

namespace Lumo;

/// <summary>Lets one character's states follow each other, and decides which interrupts get through.</summary>
public sealed class CharacterStateMachine
{
    const float ExclamationSeconds = 0.3f;

    readonly CharacterController _character;

    /// <summary>The machine runs: a state that has finished is followed by the next.</summary>
    bool _stateTransition;

    /// <summary>The share of the state's full time that has passed, restarts included. What it does to end comes on top.</summary>
    float _stateCompleteness;

    public CharacterStateMachine(CharacterController character)
    {
        _character = character;
        character.Interrupting = false;
    }

    public CharacterState? CurrentState { get; private set; }
    public State CurrentStateID { get; private set; }
    public StateTransition StateTransitionMachine { get; private set; } = null!;
    public bool SetupFinished => CurrentState is not null;

    /// <summary>A state runs, or goes on by itself once the character has stepped round another.</summary>
    public bool IsActive => _stateTransition || CurrentState is { InCollision: true };

    /// <summary>Reads the behaviour tables and begins with a drawn state.</summary>
    public void Setup()
    {
        var data = Common.Inst.Data;
        StateTransitionMachine = new StateTransition(
            data.CharacterStateModesDataList,
            data.CharacterStateModesMatrixDataList
        );
        RestartStateTransitionWithSpecificState(StateTransition.Begin(_character));
    }

    public void Update()
    {
        if (CurrentState is null || _character.Interrupting || !_stateTransition)
            return;
        if (!CurrentState.StateExcuting)
        {
            ChangeState(CurrentState.NextState, completeness: 0, lastState: CurrentStateID);
            return;
        }
        _stateCompleteness = Math.Min(_stateCompleteness + Time.Delta / CurrentState.DefaultDuration, 1);
    }

    public bool OnStateInterrupt(Interrupts type)
    {
        if (CurrentState is not { } state || !Accepts(state, type))
            return false;
        _character.Interrupting = true;
        state.OnStateForceEnd();
        _character.ResetAnimation();
        if (IsSurprising(type))
            TouchEffectController.Inst?.PlayEffectWithSpecificTime(
                _character,
                TouchEffectController.EffectType.EXPLOMATION,
                ExclamationSeconds
            );
        state.Answer(type);
        return true;
    }

    public void StopStateTransition()
    {
        _stateTransition = false;
        CurrentState?.InCollision = false;
        CurrentState?.Stop();
    }

    /// <summary>Runs the stopped state anew, for the time that it had left.</summary>
    public void RestartStateTransition()
    {
        if (CurrentState is { IsRepeatable: false })
            Restart(CurrentState.NextState, completeness: 0);
        else
            Restart(CurrentStateID, _stateCompleteness);
    }

    public void RestartStateTransitionWithSpecificState(State state) => Restart(state, completeness: 0);

    static bool IsSurprising(Interrupts type) =>
        type
            is Interrupts.CANDY
                or Interrupts.SPECIAL
                or Interrupts.PRESENT
                or Interrupts.GREETING
                or Interrupts.TURNING_AROUND;

    static bool AllowsNoInterrupt(State state) => state is State.CANDY or State.PRESENT or State.TURNING_AROUND;

    /// <summary>The next state counts too: between an interrupt and its state lies a frame.</summary>
    bool Accepts(CharacterState state, Interrupts type) =>
        type == Interrupts.RESET
        || _stateTransition
            && (!_character.Interrupting || type == Interrupts.GRAB)
            && !AllowsNoInterrupt(CurrentStateID)
            && !AllowsNoInterrupt(state.NextState);

    void Restart(State state, float completeness)
    {
        StopStateTransition();
        _stateTransition = true;
        ChangeState(state, completeness, lastState: State.NONE);
    }

    void ChangeState(State next, float completeness, State lastState)
    {
        var previous = CurrentState;
        CurrentStateID = next is State.NONE or State.APPROACH or State.FRONT ? State.STAND : next;
        CurrentState = StateCreator(CurrentStateID);
        _character.Interrupting = false;
        _character.CharacterStatus.StaminaSubstracted = false;
        _stateCompleteness = completeness;
        CurrentState.Begin(this, lastState, previous?.StateReferenceCharacter, completeness);
    }

    CharacterState StateCreator(State state) =>
        state switch
        {
            State.SIT => new CharacterState_Sit(_character),
            State.SLEEP => new CharacterState_Sleep(_character),
            State.JOY => new CharacterState_Joy(_character),
            State.DANCE => new CharacterState_Dance(_character),
            State.WALK => new CharacterState_Walk(_character),
            State.RUN => new CharacterState_Run(_character),
            State.GRAB => new CharacterState_Grab(_character),
            State.ANGRY => new CharacterState_Angry(_character),
            State.PECK => new CharacterState_Peck(_character),
            State.STROKE => new CharacterState_Stroke(_character),
            State.CANDY => new CharacterState_Candy(_character),
            State.PRESENT => new CharacterState_Present(_character),
            State.GREETING => new CharacterState_Greeting(_character),
            State.VISIT => new CharacterState_Visit(_character),
            State.TURNING_AROUND => new CharacterState_TurningAround(_character),
            _ => new CharacterState_Stand(_character),
        };
}
