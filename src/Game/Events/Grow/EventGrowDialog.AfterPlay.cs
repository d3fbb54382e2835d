using static Lumo.CharacterMotionController;

namespace Lumo;

// A play moves the mission on. A cleared one lights a star, and a full row of stars becomes a sweet for the guest.
public sealed partial class EventGrowDialog
{
    const string StarEffect = "Screens/Puzzle/Effects/eff_ui/eff_EventStar_01";
    const string EatingMotion = "action_14";
    const int StarSweet = 3;

    /// <summary>Lies over the room and the header, whose menu could otherwise open in the middle of the animation.</summary>
    public SceneObject Blocker { get; set; } = null!;

    /// <summary>Gathers the stars into one, and takes that to the guest.</summary>
    public Animator AllClearEffect { get; set; } = null!;

    protected override EventDataByType StandingBefore(PuzzleEndData endData)
    {
        var before = new EventDataGrow();
        before.SetPreviousData(endData);
        return before;
    }

    /// <summary>This page has no backdrop that would cover a lowered button, so the button goes out of sight.</summary>
    protected override void HoldCloseButton()
    {
        Blocker.Show();
        ButtonCenter.SortOrder = AppDefine.SortOrder.INACTIVE_BUTTON_IN_EVENT_GROW;
        ButtonCenter.Object.Hide();
    }

    protected override void ReleaseCloseButton()
    {
        Blocker.Hide();
        ButtonCenter.Object.Show();
        base.ReleaseCloseButton();
    }

    protected override IEnumerator<Wait> Animate(PuzzleEndData endData)
    {
        var (before, after) = (Shown, new EventDataGrow());
        after.SetCurrentData(endData);
        if (before.IsAlreadyCompleted)
        {
            // The header follows the page a moment later, and until then its menu could open.
            yield return Wait.RealSeconds(PauseSeconds);
            yield break;
        }
        if (before.ClearMission)
            AchievementKpiData.Send(record => record.SetDataForEventGrowMission(before));
        if (after.IsAlreadyCompleted)
            SendAllClear();
        yield return Wait.RealSeconds(PauseSeconds);
        yield return Start(Mission.CountUp(before, after));
        if (!before.ClearMission)
            yield break;
        yield return Announce<EventMissionClearDialog>(EventMissionClearDialog.PATH, dialog =>
            dialog.SetEventData(endData.EventMission)
        );
        if (before.IsLVUp)
            yield return Start(AnimateLVUp(before, after));
        else
            LightNewStar(after);
        Mission.ShowNext(after);
    }

    /// <summary>The guest eats, unless its model hasn't come.</summary>
    static IEnumerator<Wait> ChangeEventCharacterState()
    {
        if (CharacterResourceManager.Inst.EventCharacter?.Object.OrNone()?.Get<CharacterController>() is not { } guest)
            yield break;
        guest.Interrupting = true;
        guest.MotionController.PlayImmediately(EatingMotion);
        yield return Wait.Frame;
        guest.GiveCandy(StarSweet);
        yield return guest.Start(guest.MotionController.AnimationWaiter(AnimationName.STAND_LOOP));
        guest.Interrupting = false;
    }

    IEnumerator<Wait> AnimateLVUp(EventDataGrow before, EventDataGrow after)
    {
        yield return Wait.RealSeconds(PauseSeconds);
        LightNewStar(after);
        yield return Wait.RealSeconds(PauseSeconds);
        Reward.Object.Hide();
        yield return Start(AnimateAllClearEffect());
        yield return Start(ChangeEventCharacterState());
        ShowLevel(after);
        Challenge.Active = !after.IsAlreadyCompleted;
        // The dialog tells of the new level, and of the prize of the old one.
        before.Star = after.Star;
        yield return Announce<EventGrowLVUpDialog>(EventGrowLVUpDialog.PATH, dialog =>
            dialog.SetEventData(_eventData.EventID, before)
        );
        ShowReward(after);
        Reward.Object.Show();
    }

    void LightNewStar(EventDataGrow after)
    {
        EventSounds.Play(EventSounds.Star);
        if (_starOn.ElementAtOrDefault((after.Star - 1) % after.StarPerLV) is not { } star)
            return;
        star.Show();
        Effect.Play(StarEffect, star);
    }

    IEnumerator<Wait> AnimateAllClearEffect()
    {
        EventSounds.Play(EventSounds.Shine);
        AllClearEffect.Object.Show();
        foreach (var star in _starOn)
        {
            star?.Hide();
            yield return Wait.Frame;
        }
        BigStarNode.Show();
        yield return new WaitForAnimation(AllClearEffect);
        BigStarNode.Hide();
    }
}
