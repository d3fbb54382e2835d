using static Lumo.CharacterController;
using static Lumo.CharacterMotionController.AnimationName;

namespace Lumo;

/// <summary>The group dance: all run to their places, go round in a ring, and end in a pose together.</summary>
public sealed class CharacterState_TurningAround : MovingState
{
    /// <summary>Real seconds after which a character gives up running to its place, or waiting for the others.</summary>
    const float TIMEOUT = 4;

    const float RunSpeed = 3;
    const float ArrivalDistance = 0.1f;

    /// <summary>Seconds.</summary>
    const float RingLength = 3.3f;
    const float MusicLength = 3;
    const float LastStepsLength = 0.3f;
    const float PoseBlend = 0.5f;

    /// <summary>The two room characters end turned towards each other by so many degrees.</summary>
    const float PoseYaw = 45;

    readonly List<CharacterController> _dancers = Manager.Residents;

    public CharacterState_TurningAround(CharacterController character)
        : base(character) => (character.DanceReady, character.DanceFinish) = (false, false);

    protected override bool GivesWay => !Character.DanceReady && Character.TrafficJamLevel < JamLimit;

    static RoomCharacterManager Manager => RoomCharacterManager.Inst!;

    protected override IEnumerator<Wait> OnStateEnter()
    {
        Play(RUN_LOOP);
        HeadForPlace(RunSpeed);
        yield return Do(WaitOrReset(() => WayLeft.Length() <= ArrivalDistance));
        (Character.Rotation, Character.DanceReady) = (0, true);
        yield return Do(WaitOrReset(() => IsGatheringError() || IsEveryoneReady()));
        Character.Moving = false;
    }

    protected override IEnumerator<Wait> OnStateExcute()
    {
        if (IsGatheringError())
            yield break;
        var manager = Manager;
        (Character.Interrupting, manager.IsRotateDancing) = (true, true);
        ShowEffect(TouchEffectController.EffectType.MUSIC, MusicLength);
        try
        {
            yield return Wait.Seconds(RingLength);
        }
        finally
        {
            manager.IsRotateDancing = false;
        }
        Character.Rotation =
            Character == manager.RoomCharacter1 ? -PoseYaw
            : Character == manager.RoomCharacter2 ? PoseYaw
            : 0;
    }

    protected override IEnumerator<Wait> OnStateEnd()
    {
        Play(DANCE_LOOP);
        yield return Wait.Seconds(LastStepsLength);
        yield return FadeThrough(DANCE_END, PoseBlend);
        (NextState, Character.TrafficJamLevel, Character.DanceFinish) = (State.WALK, 0, true);
        yield return Do(WaitOrReset(IsEveryoneFinish));
    }

    static bool TakesPart(CharacterController dancer) => dancer.CurrentState == State.TURNING_AROUND;

    bool IsGatheringError() => !_dancers.TrueForAll(static dancer => TakesPart(dancer));

    bool IsEveryoneReady() => _dancers.TrueForAll(static dancer => dancer.DanceReady);

    bool IsEveryoneFinish() => _dancers.TrueForAll(static dancer => dancer.DanceFinish || !TakesPart(dancer));

    /// <summary>It waits a frame at least, in which the others begin the state too.</summary>
    IEnumerator<Wait> WaitOrReset(Func<bool> isOver)
    {
        var timeUp = Time.RealNow + TIMEOUT;
        do yield return Wait.Frame;
        while (!isOver() && Time.RealNow < timeUp);
        if (!isOver())
            Character.Interrupt(Interrupts.RESET);
    }
}
