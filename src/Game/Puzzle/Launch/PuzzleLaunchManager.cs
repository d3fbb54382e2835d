namespace Lumo;

/// <summary>The puzzle scene's course, from the start command to the way home.</summary>
public sealed partial class PuzzleLaunchManager : Component
{
    static PuzzleLaunchManager? _inst;

    /// <summary>None outside the puzzle scene.</summary>
    public static PuzzleLaunchManager? Inst => _inst.OrNone();

    public void NextScene(string sceneName, IReadOnlyDictionary<string, object?>? param, float fadeTime) =>
        NotBuilt.Warn();

    /// <summary>READY and GO, after which the board is open.</summary>
    public IEnumerator<Wait> ReadyGo() => NotBuilt.Steps();

    /// <summary>The first step of the play's end.</summary>
    public IEnumerator<Wait> OnFinish() => NotBuilt.Steps();

    /// <summary>The last step of the play's end.</summary>
    public IEnumerator<Wait> OnEnd() => NotBuilt.Steps();

    public void OnPauseButton() => NotBuilt.Warn();

    protected override void OnCreate() => _inst = this;
}
