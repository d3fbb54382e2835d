namespace Lumo;

/// <summary>The guided steps at home.</summary>
public sealed class TutorialManager : Component
{
    /// <summary>The step at which the player makes the first draw.</summary>
    public const int TUTORIAL_STEP_GACHA = 100;

    /// <summary>The step at which the first part of the tutorial is over.</summary>
    public const int TUTORIAL_STEP_FIRST_END = AppDefine.LAST_INTRO_STEP + 1;

    /// <summary>None outside the home scene.</summary>
    public static TutorialManager? Inst => HomeManager.Inst?.TutorialManager;

    public bool IsRoomTutorialPlaying { get; private set; }

    /// <summary>The player's step is one of the lessons on the board.</summary>
    public bool IsTutorialInPuzzle() => Common.Inst.Data.User.TutorialStep is 20 or 30 or 40 or 50;

    /// <summary>Leaves home for the lesson of a step.</summary>
    public void ChangePuzzleScene(int step, bool isSequential, float fadeTime)
    {
        Common.Inst.PuzzleSetupInfo.PlayMode = PuzzleSetupInfo.PuzzlePlayMode.TUTORIAL;
        var param = new Dictionary<string, object?>
        {
            ["TUTORIAL_STEP"] = step,
            ["TUTORIAL_SEQUENTIAL"] = isSequential,
        };
        HomeManager.Inst!.NextScene(AppDefine.SceneName.Puzzle, param, fadeTime, isStopBGM: true);
    }

    public IEnumerator<Wait> SetTutorialStep(int tutorialStep, bool iconOn)
    {
        var command = NetManager.Inst.Home.SetTutorialStep(tutorialStep);
        yield return iconOn ? ServerCall.Send(command) : ServerCall.SendQuietly(command);
    }

    public IEnumerator<Wait> OpenTutorialDialog() => NotBuilt.Steps();

    public IEnumerator<Wait> OpenRoomTutorialDialog() => NotBuilt.Steps();

    public IEnumerator<Wait> OpenFirstBackHomeTutorialDialog() => NotBuilt.Steps();

    public void OnCharacterSelect() => NotBuilt.Warn();

    public void OnMainSet() => NotBuilt.Warn();

    public void OnSubSet() => NotBuilt.Warn();

    public void OnOpenRoom() => NotBuilt.Warn();

    public void OnTapCarpet() => NotBuilt.Warn();

    public void OnTapCarpetIcon() => NotBuilt.Warn();

    public void OnFurnitureClosed() => NotBuilt.Warn();

    public void OnGachaOpened() => NotBuilt.Warn();

    public void OnGachaResultClosed() => NotBuilt.Warn();
}
