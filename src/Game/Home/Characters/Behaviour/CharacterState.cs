using static Lumo.CharacterController;

namespace Lumo;

/// <summary>
/// One thing that a character in the room does for a while. It runs as three steps, which a state overrides: it gets
/// into its pose, stays, and gets out of it. By then it has set <see cref="NextState"/>.
/// </summary>
public abstract partial class CharacterState(CharacterController character, float duration = 3)
{
    const string ClassPrefix = "CharacterState_";

    CharacterStateMachine _baseMachine = null!;
    Routine? _currentCoroutine;
    int _step;

    /// <summary>The state has finished or was stopped, and none of its steps goes on.</summary>
    public bool IsStateDead { get; private set; }

    /// <summary>False once the machine may change to <see cref="NextState"/>.</summary>
    public bool StateExcuting { get; private set; }

    /// <summary>None for a character's first state, and after a restart.</summary>
    public State LastState { get; private set; }
    public State NextState { get; protected set; }

    /// <summary>The seconds that a state lasts if nothing stops it.</summary>
    public float DefaultDuration { get; } = duration;

    /// <summary>The seconds that this one lasts, which after a restart are those that were left.</summary>
    public float StateDuration
    {
        get;
        protected set => field = value is 0 or float.NaN ? 1 : value;
    } = duration;

    /// <summary>The character steps round another.</summary>
    public bool InCollision { get; internal set; }

    /// <summary>Whom the character looked at when it last chose a state; the next one may turn there.</summary>
    public CharacterController? StateReferenceCharacter
    {
        get => field.OrNone();
        private set;
    }

    /// <summary>False once the state has done what must not happen twice: a restart then goes to the next one.</summary>
    public bool IsRepeatable { get; protected set; } = true;

    public string StepLabel => $"{GetType().Name[ClassPrefix.Length..]} Step{_step}";

    protected CharacterController Character => character;

    /// <summary>The state goes on where a stopped one of its kind left off.</summary>
    protected bool IsReExcute { get; private set; }

    /// <summary>The motions that the character may be in when a step begins. With none, any will do.</summary>
    protected virtual string[] StateMotionList => [];

    protected static RoomController Room => RoomController.Inst!;

    public virtual void OnCollisionTriggerEnter(Collider other) { }

    public virtual void OnCollisionTriggerStay(Collider other) { }

    public virtual void OnCollisionTriggerExit(Collider other) { }

    /// <param name="completeness">The share of the state's time that has passed before a restart.</param>
    internal void Begin(
        CharacterStateMachine machine,
        State lastState,
        CharacterController? reference,
        float completeness
    )
    {
        (_baseMachine, LastState, StateReferenceCharacter) = (machine, lastState, reference);
        (StateExcuting, IsReExcute) = (true, completeness != 0);
        StateDuration *= 1 - completeness;
        if (character.IsWorking)
            _currentCoroutine = Do(Steps());
    }

    /// <summary>Halts the state wherever it is.</summary>
    internal void Stop()
    {
        (IsStateDead, _isAnswering, character.Moving) = (true, false, false);
        _currentCoroutine?.Stop();
        TouchEffectController.StopEffect(character.CurrentTouchEffect);
    }

    protected abstract IEnumerator<Wait> OnStateEnter();

    protected virtual IEnumerator<Wait> OnStateExcute()
    {
        yield break;
    }

    protected virtual IEnumerator<Wait> OnStateEnd()
    {
        yield break;
    }

    /// <summary>Starts steps that end as soon as the state is dead, even if it is they that interrupt it.</summary>
    protected Routine Do(IEnumerator<Wait> steps) => character.Start(WhileAlive(steps));

    /// <summary>Draws the next state from the behaviour tables, unless something is more urgent.</summary>
    protected State NextStateSelector()
    {
        if (character.DebugForceTransition != State.NONE)
            return character.DebugForceTransition;
        if (character.CharacterType == CharacterController.Type.EVENT)
            return State.STAND;
        // Whatever has cut its way short, nobody stays where the player can't reach them. One in the air may land there.
        var flight = character.Object.Need<CharacterFlickController>();
        if (!flight.IsLanded || flight.IsCharacterOutOfScreen(offset: 0))
            return State.WALK;
        if (character.CurrentState != State.SLEEP && character.CharacterStatus.IsStaminaOut)
            return State.SLEEP;
        StateReferenceCharacter = DrawReference();
        var next = _baseMachine.StateTransitionMachine.Draw(character, StateReferenceCharacter);
        if (next == State.NONE)
            Log.Error("Error: 想定外のステート遷移");
        return next;
    }

    protected void RotateToRefrenceCharacter()
    {
        if (StateReferenceCharacter is { } reference && reference != character)
            character.FaceTowards(reference.Place.Position);
    }

    protected void ShowEffect(TouchEffectController.EffectType type, float seconds) =>
        TouchEffectController.Inst?.PlayEffectWithSpecificTime(character, type, seconds);

    static CharacterController? DrawReference()
    {
        var room = RoomCharacterManager.Inst;
        return Luck.Rules.Next(Common.Inst.Data.VisitorID == 0 ? 2 : 3) switch
        {
            0 => room?.RoomCharacter1,
            1 => room?.RoomCharacter2,
            _ => room?.FriendCharacter,
        };
    }

    IEnumerator<Wait> Steps()
    {
        foreach (var step in new[] { OnStateEnter(), OnStateExcute(), OnStateEnd() })
        {
            _step++;
            DebugMotionCheck();
            yield return Do(step);
        }
        (IsStateDead, StateExcuting, character.Interrupting) = (true, false, false);
    }

    IEnumerator<Wait> WhileAlive(IEnumerator<Wait> steps)
    {
        using (steps)
        {
            while (IsAlive() && steps.MoveNext() && IsAlive())
                yield return steps.Current;
        }

        bool IsAlive() => !IsStateDead || _isAnswering;
    }

    /// <summary>Resets a character whose animator is not where the state expects it.</summary>
    void DebugMotionCheck()
    {
        var isExempt =
            LastState == State.NONE
            || character.Interrupting
            || character.CharacterType == CharacterController.Type.EVENT;
        if (isExempt || StateMotionList.Length == 0 || StateMotionList.Contains(Motion.Current.Name))
            return;
        Log.Error(
            $"Error: {character.CharacterID}が{LastState}->{character.CurrentState}のモーション遷移が失敗しました"
        );
        character.Interrupt(Interrupts.RESET);
        Log.Error($"Error: {character.CharacterID}のステートをリセットしました");
    }
}
