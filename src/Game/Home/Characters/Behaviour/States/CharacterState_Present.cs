using static Lumo.CharacterController;
using static Lumo.CharacterMotionController.AnimationName;

namespace Lumo;

/// <summary>Runs to the front and hands the player a gift. The screen is blocked meanwhile; a tap cuts it short.</summary>
public sealed class CharacterState_Present(CharacterController character) : MovingState(character)
{
    const int HandOverPlace = 6;
    const float HandOverDistance = 1;
    const float RunSpeed = 4;

    /// <summary>Seconds.</summary>
    const float SetOutBlend = 0.5f;

    protected override bool GivesWay => Character.TrafficJamLevel < JamLimit;

    protected override IEnumerator<Wait> OnStateEnter()
    {
        (Character.Interrupting, NextState) = (true, State.WALK);
        var maySkip = Common.Inst.Data.User.IsPastIntro;
        Common.Inst.OpenBlockScreen(maySkip, Skip);
        try
        {
            yield return Do(RunToFront());
            Character.ShowPresent();
            yield return FadeThrough(PRESENT);
            OpenGift();
        }
        finally
        {
            Character.RemoveProp(PresentName);
            Common.Inst.OrNone()?.CloseBlockScreen();
        }
    }

    protected override IEnumerator<Wait> OnStateEnd()
    {
        yield return FadeThrough(STAND_LOOP, SettleBlend);
    }

    protected override void Halt() => Character.Moving = false;

    protected override void GoOn() => HeadForPlace(RunSpeed);

    IEnumerator<Wait> RunToFront()
    {
        yield return CrossFade(STAND_LOOP, SetOutBlend);
        yield return CrossFade(RUN_LOOP, SetOutBlend);
        Character.TakePlace(Room.RoomPlaces[HandOverPlace]);
        HeadForPlace(RunSpeed);
        yield return UntilWithin(HandOverDistance);
        StopAndFacePlayer();
    }

    void Skip()
    {
        Character.SkipPresentMotion();
        OpenGift();
    }

    void OpenGift()
    {
        IsRepeatable = false;
        Room.OpenEggGiftDialog();
    }
}
