using static Lumo.CharacterController;
using static Lumo.CharacterMotionController.AnimationName;

namespace Lumo;

/// <summary>Comes in from the side and greets. A friend's character stays; a stranger goes on, and is gone.</summary>
public sealed class CharacterState_Visit(CharacterController character) : MovingState(character)
{
    const float WalkSpeed = 3;

    /// <summary>Units from its place at which the visitor has arrived.</summary>
    const float ArrivalDistance = 0.15f;

    /// <summary>Seconds.</summary>
    const float GreetBlend = 0.2f;
    const float LeaveBlend = 0.5f;

    const int FriendPlace = 2;

    /// <summary>The places of a stranger's two ways: along the front of the room, and outside the window.</summary>
    static readonly (int Entry, int Greeting, int Exit)[] StrangerRoutes = [(8, 6, 7), (11, 9, 10)];

    int _exitPlace;
    bool _hasArrived;

    /// <summary>A side-step makes the visit begin again, which must not go on for as long as somebody sleeps in the way.</summary>
    protected override bool GivesWay => !_hasArrived && Character.TrafficJamLevel == 0;

    bool IsFriend => Character.CharacterType == CharacterController.Type.FRIEND;

    protected override IEnumerator<Wait> OnStateEnter()
    {
        Character.Interrupting = true;
        GoToEntry();
        Play(WALK_LOOP);
        HeadForPlace(WalkSpeed);
        yield break;
    }

    protected override IEnumerator<Wait> OnStateExcute()
    {
        yield return UntilWithin(ArrivalDistance);
        _hasArrived = true;
        StopAndFacePlayer();
        if (IsFriend)
            (IsRepeatable, NextState) = (false, State.STAND);
        yield return FadeThrough(GREETING, GreetBlend);
        if (!IsFriend)
            yield return Do(Leave());
    }

    protected override IEnumerator<Wait> OnStateEnd()
    {
        NextState = NextStateSelector();
        yield return LieDownIfSleepFollows();
    }

    void GoToEntry()
    {
        var places = Room.RoomPlaces;
        if (IsFriend)
        {
            Character.Place.Position = places[RoomCharacterManager.FriendEntryPlace].DetailPosition;
            Character.TakePlace(places[FriendPlace]);
            return;
        }
        var route = StrangerRoutes[Luck.Rules.Next(StrangerRoutes.Length)];
        Character.Place.Position = places[route.Entry].DetailPosition;
        (Character.StandingPlace, _exitPlace) = (places[route.Greeting], route.Exit);
    }

    IEnumerator<Wait> Leave()
    {
        Character.StandingPlace = Room.RoomPlaces[_exitPlace];
        yield return CrossFade(WALK_LOOP, LeaveBlend);
        HeadForPlace(WalkSpeed);
        yield return UntilWithin(ArrivalDistance);
        Character.Object.Destroy();
    }
}
