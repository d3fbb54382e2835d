namespace Lumo;

public sealed partial class CharacterController
{
    public enum State
    {
        NONE = 0,
        STAND = 1,
        SIT = 2,
        SLEEP = 3,
        JOY = 6,
        DANCE = 7,
        WALK = 8,
        RUN = 9,
        APPROACH = 10,
        FRONT = 11,
        GRAB = 12,
        ANGRY = 13,
        PECK = 14,
        STROKE = 15,
        CANDY = 16,
        PRESENT = 17,
        GREETING = 18,
        VISIT = 19,
        TURNING_AROUND = 20,
    }

    public State CurrentState { get; set; }
    public int CharacterPersonality { get; set; }
    public int Whim { get; set; }
    public bool Interrupting { get; set; }
    public bool isAbleToEatSweets { get; set; }
    public float Rotation { get; set; }
    public string CurrentStateStep { get; set; } = "";
    public State DebugForceTransition { get; set; }
    public CharacterStatusController CharacterStatus => Object.GetOrAdd<CharacterStatusController>();

    public void StartStateTransition() { }

    public void RestartStateTransition() { }

    public void RestartStateTransitionWithSpecifcState(State state) { }

    public bool Interrupt(CharacterState.Interrupts interrupt) => false;

    public void OnBackToSelectWindow() { }

    public void OnCharacterSelectWindowEnd() { }

    public void OnCandyRecieved(int sweetsID, bool isFriendRoom) { }

    public void SetTutorialActionOnGivenCandy(Action? callback) { }
}
