namespace Server.Features;

public sealed partial class HomeController
{
    /// <summary>A lesson that is played again sends a lower step, which can only clear its mission.</summary>
    public static void SetTutorialStep(
        Call call,
        [Posted("TUTORIAL_STEP")] int step,
        [Posted("MISSION_CONDITIONS")] Condition? mission
    )
    {
        var skipsGuidedPart = step == TutorialSteps.Last && call.Player.TutorialStep < TutorialSteps.Free;
        if (!TutorialSteps.Saved.TryGetValue(step, out var missionOfStep) || skipsGuidedPart)
            throw new CommandFailure(ResultCode.BadValue, "チュートリアルの順番が違います");
        if (mission is not null && mission != missionOfStep)
            throw CommandFailure.BadKey("MISSION_CONDITIONS", "belongs to another step");
        call.ReachTutorialStep(step);
        if (mission is not null)
            call.Report(mission.Value);
        call.Reply.AddCleared(call);
        if (step == TutorialSteps.RoomGift)
            call.Reply["GIFT"] = RoomShare.Gift(call);
    }
}
