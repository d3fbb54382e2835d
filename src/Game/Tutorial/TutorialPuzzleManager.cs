namespace Lumo;

/// <summary>The lessons on the board.</summary>
public sealed class TutorialPuzzleManager : Component
{
    /// <summary>None outside a lesson.</summary>
    public static TutorialPuzzleManager? Inst =>
        PuzzleManager.Inst is { IsTutorial: true } ? Scenes.Get<TutorialPuzzleManager>() : null;

    /// <summary>The lesson that is being given.</summary>
    public int Step { get; set; }

    /// <summary>Takes the play over; false if there is no lesson to give.</summary>
    public bool TutorialStart()
    {
        NotBuilt.Warn();
        return false;
    }

    /// <summary>Begins the lesson's next stage.</summary>
    public void Open(bool forceReadyGo) => NotBuilt.Warn();

    /// <summary>Saves that the lesson is over.</summary>
    public IEnumerator<Wait> NextTutorialStep(Action? callback = null) => NotBuilt.Steps();

    public void OpenHowToPlayDialog(string folderName, string assetName) => NotBuilt.Warn();

    /// <summary>Points at a place, counted from the middle of the screen. A size of -1 stays as it is.</summary>
    public void SetTargetMask(int status, float x, float y, float width, float height) => NotBuilt.Warn();

    public void ClearTargetMask() => NotBuilt.Warn();
}
