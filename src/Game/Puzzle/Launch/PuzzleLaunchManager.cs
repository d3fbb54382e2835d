using static Lumo.AppDefine;

namespace Lumo;

/// <summary>The puzzle scene's course, from the start command to the way home.</summary>
public sealed partial class PuzzleLaunchManager : Component
{
    // Seconds.
    const float FadeInTime = 0.5f;
    const float WakeTime = 1.6f;
    internal const float ReadyTime = 2;
    internal const float GoTime = 1;

    static PuzzleLaunchManager? _inst;

    /// <summary>The play has been built and uncovered.</summary>
    bool _isStarted;

    /// <summary>None outside the puzzle scene.</summary>
    public static PuzzleLaunchManager? Inst => _inst.OrNone();

    /// <summary>From the end of READY and GO until the board closes. Only then can the play be paused.</summary>
    public bool IsInGame { get; private set; }

    static PuzzleManager Play => PuzzleManager.Inst!;
    static SoundManager Sound => SoundManager.Inst;

    static bool HasLostRival => Play.IsMultiPlay && Play.MultiPlay.IsError;

    /// <summary>Calls READY and GO, and opens the board. A lesson starts this itself, when it is ready.</summary>
    public IEnumerator<Wait> ReadyGo()
    {
        yield return Start(Play.WaitForReady());
        if (HasLostRival)
        {
            IsInGame = true;
            Play.Open();
            yield break;
        }
        var boss = Play.IsBoss ? Play.Event.Boss : null;
        yield return Wait.Seconds(WakeTime);
        boss?.OnReady();
        Play.PlayReadyEffect();
        yield return Wait.Seconds(ReadyTime);
        Go();
        yield return Start(Play.OnGameStart());
        yield return Wait.Seconds(GoTime);
        Play.CleanReadyGoEffect();
        Play.Guide.Reset();
        boss?.OnGo();
        yield return Wait.Frame;
        IsInGame = Play.IsOpened;
    }

    /// <summary>The one way out of the puzzle scene. Nothing of the play goes on behind the cover.</summary>
    public void NextScene(string sceneName, IReadOnlyDictionary<string, object?>? param, float fadeTime)
    {
        CharacterResourceManager.Inst.SaveResourceAfterPuzzle();
        SceneChanger.Inst.Reset();
        SceneChanger.Inst.Begin(sceneName, param, fadeTime, isForce: false);
        IsInGame = Play.Enabled = false;
        Play.StopAll();
        StopAll();
    }

    protected override void OnCreate() => SingleInstance.Register(ref _inst, this);

    protected override void OnStart() => Start(Launch());

    protected override void OnUpdate()
    {
        if (IsInGame)
            Play.Status.GamePlayTime += Time.Delta;
    }

    /// <summary>The debug panel may have changed the speed of time, which must not outlast the play.</summary>
    protected override void OnDestroy()
    {
        if (_inst == this)
            (Time.Scale, Time.TargetFrameRate) = (1, Common.FrameRate);
    }

    static void Go()
    {
        Play.ActiveSkill.Character.SetMotion("start");
        Log.Info($"GO!! {Time.Date:HH:mm:ss.fff}");
        Play.PlayGoEffect();
        Play.Open();
        Sound.PlayBGM(Play.Fever.IsFever ? BGM.FEVER : BGM.PUZZLE, 0, fromTimeKept: false);
    }

    IEnumerator<Wait> Launch()
    {
        yield return Wait.Until(static () => Common.Inst is { Initialized: true } && Play.Exists());
        yield return Play.Start(Play.Init());
        yield return Wait.Until(static () => PuzzleEffectManager.Inst is { IsInited: true });
        yield return Start(PuzzleEffectManager.Inst!.Preload());
        if (SharedSettings.Current.Developer)
            Template.Load("DevTools/Puzzle/Tools")?.Create();
        if (TutorialPuzzleManager.Inst?.TutorialStart() != true)
        {
            yield return SceneChanger.Inst.End(FadeInTime);
            Start(ReadyGo());
        }
        _isStarted = true;
        Start(KeepSignedIn());
    }
}
