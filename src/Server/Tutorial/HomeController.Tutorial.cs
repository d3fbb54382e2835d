namespace Server.Features;

public sealed partial class HomeController
{
    /// <summary>
    /// The steps that the client saves, each with the mission that it ends. Other commands save the rest.
    /// </summary>
    static readonly Dictionary<int, Condition?> SavedSteps = new()
    {
        [10] = null,
        [20] = Condition.TutorialStep10,
        [30] = Condition.TutorialStep20,
        [40] = Condition.TutorialStep30,
        [50] = Condition.TutorialStep40,
        [60] = null,
        [70] = Condition.TutorialStep60,
        [80] = Condition.TutorialStep70,
        [90] = null,
        [100] = null,
        [TutorialSteps.Last] = null,
    };

    /// <summary>A lesson that is played again sends a lower step, which changes nothing.</summary>
    public static void SetTutorialStep(
        Call call,
        [Posted("TUTORIAL_STEP")] int step,
        [Posted("MISSION_CONDITIONS")] Condition? mission
    )
    {
        var skipsGuidedPart = step == TutorialSteps.Last && call.Player.TutorialStep < TutorialSteps.Free;
        if (!SavedSteps.TryGetValue(step, out var missionOfStep) || skipsGuidedPart)
            throw new CommandFailure(ResultCode.BadValue, "チュートリアルの順番が正しくありません");
        if (mission is not null && mission != missionOfStep)
            throw CommandFailure.BadKey("MISSION_CONDITIONS", "belongs to another step");
        call.Player.TutorialStep = Math.Max(call.Player.TutorialStep, step);
        if (mission is not null)
            call.Report(mission.Value);
        call.Reply.AddCleared(call);
        if (step == TutorialSteps.RoomGift)
            call.Reply["GIFT"] = RoomShare.Gift(call);
    }
}
