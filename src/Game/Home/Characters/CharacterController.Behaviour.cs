namespace Lumo;

public sealed partial class CharacterController
{
    CharacterStateMachine _stateMachine = null!;

    /// <summary>The behaviour ended only because the model was hidden, and goes on when that is shown.</summary>
    bool _isSuspended;

    public partial State CurrentState => _stateMachine.CurrentStateID;

    /// <summary>The running state. One that follows itself is a new object.</summary>
    public CharacterState? StateObject => _stateMachine.CurrentState;

    /// <summary>The row of the behaviour tables, from 1, that says how it takes the moods of the others.</summary>
    public int CharacterPersonality { get; set; }

    /// <summary>How much less than others, in per cent, it does what is most likely.</summary>
    public int Whim { get; set; }

    /// <summary>For developers: the state that follows in place of a drawn one.</summary>
    public State DebugForceTransition { get; set; }
    public string DebugNextState => $"{StateObject?.NextState}";
    public string CurrentStateStep => StateObject?.StepLabel ?? "";

    /// <summary>Begins the character's life in the room, with a drawn first state.</summary>
    public void StartStateTransition()
    {
        _isSuspended = false;
        if (!_stateMachine.SetupFinished)
            ListenToContacts();
        _stateMachine.Setup();
        SuspendIfHidden();
    }

    public void StopStateTransition()
    {
        _isSuspended = false;
        _stateMachine.StopStateTransition();
    }

    /// <summary>Goes on with the rest of the state that was stopped.</summary>
    public void RestartStateTransition()
    {
        _isSuspended = false;
        if (_stateMachine.SetupFinished)
            _stateMachine.RestartStateTransition();
        else
            StartStateTransition();
        SuspendIfHidden();
    }

    public void RestartStateTransitionWithSpecifcState(State state)
    {
        _isSuspended = false;
        if (!_stateMachine.SetupFinished)
            StartStateTransition();
        _stateMachine.RestartStateTransitionWithSpecificState(state);
        SuspendIfHidden();
    }

    /// <summary>Cuts the handing over of a present short, and walks off.</summary>
    public void SkipPresentMotion()
    {
        StopStateTransition();
        RemoveProp(PresentName);
        RestartStateTransitionWithSpecifcState(State.WALK);
    }

    /// <summary>Whether the character has taken the interrupt.</summary>
    public bool Interrupt(CharacterState.Interrupts interrupt) => _stateMachine.OnStateInterrupt(interrupt);

    internal partial void BeginAnew() => Interrupt(CharacterState.Interrupts.RESET);

    private partial void BeginBehaviour() => _stateMachine = new CharacterStateMachine(this);

    private partial void UpdateBehaviour()
    {
        if (_isSuspended)
            RestartStateTransition();
        _stateMachine.Update();
        if (StateObject is not { } state)
            return;
        MoveToPlace();
        Turn(state.InCollision ? CollisionRotateSpeed : CHARACTER_ROTATE_SPEED);
    }

    private partial bool TakeTurnToSpeak()
    {
        if (_curentVoiceTimeSpan <= CHARACTER_VOICE_PLAY_TIME_SPAN || RoomCharacterManager.Inst!.IsAnyoneSpeaking())
            return false;
        (Speaking, _curentVoiceTimeSpan) = (true, 0);
        return true;
    }

    /// <summary>Routines don't run on a hidden object.</summary>
    private partial void SuspendIfHidden()
    {
        if (IsWorking)
            return;
        _isSuspended |= _stateMachine.IsActive;
        _stateMachine.StopStateTransition();
    }

    private partial void EndBehaviour()
    {
        StopStateTransition();
        StopAll();
        StopListeningToContacts();
        _stateMachine = new CharacterStateMachine(this);
    }

    /// <summary>Only those who listen are in each other's way, so a model in a dialog never stops a walker.</summary>
    void ListenToContacts()
    {
        var body = Object.Need<SphereCollider>();
        body.ContactBegan += OnContactBegan;
        body.ContactStayed += OnContactStayed;
        body.ContactEnded += OnContactEnded;
    }

    void StopListeningToContacts()
    {
        var body = Object.Need<SphereCollider>();
        body.ContactBegan -= OnContactBegan;
        body.ContactStayed -= OnContactStayed;
        body.ContactEnded -= OnContactEnded;
    }

    void OnContactBegan(Collider other) => StateObject?.OnCollisionTriggerEnter(other);

    void OnContactStayed(Collider other) => StateObject?.OnCollisionTriggerStay(other);

    void OnContactEnded(Collider other) => StateObject?.OnCollisionTriggerExit(other);
}
