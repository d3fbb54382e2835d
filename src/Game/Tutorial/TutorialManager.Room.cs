using static Lumo.CharacterMotionController;
using static Lumo.MissionConditionsType;

namespace Lumo;

// The life in the room.
public sealed partial class TutorialManager
{
    /// <summary>Seconds for which the player sees how a stroke is liked.</summary>
    const float StrokeJoySeconds = 2;

    /// <summary>Neither hungry nor full: who is full takes no sweets, and who is hungry sulks if another gets them.</summary>
    const int PeckishSatiety = 30;

    static CharacterController? FirstCharacter => Home.RoomCharacterManager.RoomCharacter1;

    IEnumerator<Wait> TeachStroke()
    {
        TutorialFunnel.Send(SequentialValue.TUTORIAL_15);
        yield return Start(ShowPage("tutorial_0060", "tutorial_0060"));
        TutorialFunnel.Send(SequentialValue.TUTORIAL_16);
        var isStroked = false;
        Home.RoomController.SetTutorialStrokeAction(() => isStroked = true);
        yield return Start(
            GuideDialog.Show(
                "Tutorial0060Dialog",
                static () => FirstCharacter?.Object,
                () => isStroked,
                static () => Wait.Seconds(StrokeJoySeconds)
            )
        );
        yield return Save(70, CONDITIONS_TYPE_TUTORIAL_STEP_60);
    }

    IEnumerator<Wait> TeachSweets()
    {
        TutorialFunnel.Send(SequentialValue.TUTORIAL_17);
        yield return Start(ShowPage("tutorial_0070", "tutorial_0070"));
        TutorialFunnel.Send(SequentialValue.TUTORIAL_18);
        CharacterController? eater = null;
        FirstCharacter?.Interrupt(CharacterState.Interrupts.RESET);
        foreach (var character in Home.RoomCharacterManager.Residents)
        {
            character.CharacterStatus.setInitialSatiety(PeckishSatiety);
            character.SetTutorialActionOnGivenCandy(() => eater = character);
        }
        // Its button, which lies beside the sweets, would close the tray again.
        Home.RoomController.CandyUI.Hide();
        yield return Start(
            GuideDialog.Show(
                "Tutorial0070Dialog",
                () => (eater ?? FirstCharacter)?.Object,
                () => eater is not null,
                WaitForEater
            )
        );
        Home.RoomController.CandyUI.Show();
        yield return Save(80, CONDITIONS_TYPE_TUTORIAL_STEP_70, TakeGift);

        Wait WaitForEater()
        {
            Home.RoomController.PlayOpenCloseSweetsAnimation(isForceClose: true);
            return eater!.Start(eater.MotionController.AnimationWaiter(AnimationName.STAND_LOOP));
        }

        static void TakeGift(DBResult? reply) =>
            Data.UserGift = reply?.GetRecord<UserGiftData>("GIFT") ?? Data.UserGift;
    }

    /// <summary>The first character brings the day's gift.</summary>
    IEnumerator<Wait> TeachGift()
    {
        TutorialFunnel.Send(SequentialValue.TUTORIAL_19);
        if (!HasGift())
            yield return Start(ShowPage("tutorial_0080", "tutorial_0080"));
        Home.RoomController.CheckEggGift(isTutorialGift: true);
        while (!HasGift())
        {
            using (new Busy(isSilent: true))
                yield return Wait.Until(static () => HasGift() || IsDialogOpen());
            yield return Wait.While(IsDialogOpen);
        }
        yield return Save(90);

        static bool HasGift() => Data.UserGift.Recieve != 0;

        static bool IsDialogOpen() => DialogManager.Inst.CurrentDialogNum > 0;
    }
}
