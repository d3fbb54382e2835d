using static Lumo.MissionData;

namespace Lumo;

/// <summary>The row of a lesson: a plate that says what it teaches, and a button that plays it.</summary>
public sealed class TutorialMissionInfo : MissionInfo
{
    public const string PATH = "Screens/Mission/TutorialMissionInfo";

    const float SceneFadeSeconds = 0.5f;

    /// <summary>The plates of the lessons 1 to 9.</summary>
    static readonly string[] Plates =
    [
        "fever",
        "timebomb",
        "coine",
        "chain",
        "lv2bomb",
        "lv3bomb",
        "extime",
        "exscore",
        "excoine",
    ];

    int _lessonID;

    public Image ImagePlateTutorial { get; set; } = null!;

    public override void SetMissionInfo(MissionBase mission, int panelNo)
    {
        if (mission is not TutorialMission lesson)
            return;
        _lessonID = lesson.TutorialMissionID;
        base.SetMissionInfo(mission, panelNo);
        if (IsGrayColor)
            Object.Need("IncentiveImage").Hide();
        if (Plates.ElementAtOrDefault(_lessonID - 1) is { } plate)
            ImagePlateTutorial.Sprite = ResourceManager.Inst.GetSprite($"ui_tutorialmission_plate_{plate}");
    }

    /// <summary>Leaves for the lesson. It costs no heart.</summary>
    public void MoveTutorialPuzzle() =>
        HomeManager.Inst!.TutorialManager.ChangeToMissionLesson(_lessonID, SceneFadeSeconds);
}
