using static Lumo.CharacterController;
using static Lumo.CharacterMotionController.AnimationName;

namespace Lumo;

/// <summary>Dances. If another one does so too, it calls everybody to the group dance.</summary>
public sealed class CharacterState_Dance(CharacterController character) : MoodState(character, LoopMotion.Dance)
{
    /// <summary>The first of the room's places for a ring of two, and for a ring of three.</summary>
    const int RingOfTwoPlace = 17;
    const int RingOfThreePlace = 14;

    protected override IEnumerator<Wait> OnStateExcute()
    {
        yield return Wait.Seconds(StateDuration / 2);
        var residents = RoomCharacterManager.Inst!.Residents;
        if (CheckTurningAroundPartner(residents))
            ExecuteTurningAround(residents);
        yield return Wait.Seconds(StateDuration / 2);
    }

    static void ExecuteTurningAround(List<CharacterController> dancers)
    {
        var firstPlace = dancers.Count > 2 ? RingOfThreePlace : RingOfTwoPlace;
        foreach (var (index, dancer) in dancers.Index())
        {
            if (dancer.Interrupt(Interrupts.TURNING_AROUND))
                dancer.TakePlace(Room.RoomPlaces[firstPlace + index]);
        }
    }

    /// <summary>A guided player waits for a sweet to be eaten and a gift to be brought; dancers do neither.</summary>
    bool CheckTurningAroundPartner(List<CharacterController> residents) =>
        Common.Inst.Data.User.IsPastIntro
        && Room.CurrentRoomMode != RoomController.RoomMode.FRIEND_ROOM
        && !residents.Exists(static other => other.Place.Position.Y > 0 || other.CurrentState == State.GRAB)
        && residents.Exists(other => other != Character && other.MotionController.IsIn(DANCE_LOOP));
}
