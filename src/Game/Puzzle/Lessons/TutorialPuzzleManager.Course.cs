using static Lumo.AppDefine;
using static Lumo.MissionConditionsType;

namespace Lumo;

// From one lesson to the next, and home.
public sealed partial class TutorialPuzzleManager
{
    const string ScriptPath = "Screens/Puzzle/Tutorial/TutorialScript_";

    /// <summary>The lesson that turns into a play of the player's own.</summary>
    const int LastLesson = 50;

    /// <summary>A lesson keeps to so many kinds, whatever the player has.</summary>
    const int KindCount = 5;

    // Seconds.
    const float FadeInTime = 0.5f;
    const float MusicFadeTime = 0.5f;
    const float LeaveTime = 0.25f;

    /// <summary>What the server saves when a lesson is over, and the condition of the missions that this clears.</summary>
    static readonly Dictionary<int, (int Step, MissionConditionsType Condition)> Saves = new()
    {
        [10] = (20, CONDITIONS_TYPE_TUTORIAL_STEP_10),
        [20] = (30, CONDITIONS_TYPE_TUTORIAL_STEP_20),
        [30] = (40, CONDITIONS_TYPE_TUTORIAL_STEP_30),
        [40] = (50, CONDITIONS_TYPE_TUTORIAL_STEP_40),
        [LastLesson] = (60, CONDITIONS_TYPE_NONE),
    };

    int _lastStep;
    int _tutorialMissionID;

    /// <summary>This is the first tutorial, in which the lessons follow one another.</summary>
    bool _isSequential;

    /// <summary>The board has not been opened yet.</summary>
    bool _isFirstStep;

    /// <summary>Takes the play over; false if there is no lesson to give. The play is then the player's own.</summary>
    public bool TutorialStart()
    {
        var param = SceneChanger.Inst.GetParam();
        Step = param.GetValueOrDefault("TUTORIAL_STEP") as int? ?? 0;
        _isSequential = param.GetValueOrDefault("TUTORIAL_SEQUENTIAL") as bool? ?? false;
        _tutorialMissionID = param.GetValueOrDefault("TUTORIAL_MISSION_ID") as int? ?? 0;
        var script = LoadScript();
        if (script == "")
        {
            LetPlay();
            return false;
        }
        _isFirstStep = true;
        Start(TutorialExec(script));
        SceneChanger.Inst.End(FadeInTime);
        return true;
    }

    /// <summary>Opens the board for the first lesson, and calls READY and GO before a later one that wants it.</summary>
    public void Open(bool forceReadyGo)
    {
        if (!_isFirstStep && !forceReadyGo)
            return;
        IsOpened = false;
        Start(_isFirstStep ? OpenExec() : ShowReadyGo());
        _isFirstStep = false;
    }

    /// <summary>Saves that the lesson is over. Whatever the server says, the player goes on to the next.</summary>
    /// <param name="callback">Gets the missions that this has cleared, unless the server refuses.</param>
    public IEnumerator<Wait> NextTutorialStep(Action<MissionData>? callback = null)
    {
        if (!Saves.TryGetValue(Step, out var save))
            yield break;
        yield return Start(PuzzleLaunchManager.RenewSignIn());
        yield return ServerCall.Send(
            NetManager.Inst.Home.SetTutorialStep(save.Step, (int)save.Condition, Reading(callback))
        );
        (_lastStep, Step) = (Step, save.Step);
    }

    /// <summary>The text of a lesson's script, or none.</summary>
    string LoadScript()
    {
        var isMission = Array.Exists(Common.Inst.Data.Mission.TutorialMissionList, mission =>
            mission.TutorialMissionID == _tutorialMissionID
        );
        var name =
            isMission ? $"{_tutorialMissionID:000}"
            : Step > 0 ? $"step{Step}"
            : "";
        return name == "" ? "" : Resources.Load<string>(ScriptPath + name) ?? "";
    }

    IEnumerator<Wait> TutorialExec(string script)
    {
        SetTheStage();
        _script.Run(script);
        yield return Wait.While(() => _script.IsRunning);
        if (Step == LastLesson)
        {
            LetPlay();
        }
        else if (_isSequential)
        {
            yield return Start(NextTutorialStep());
            Start(TutorialExec(LoadScript()));
        }
        else
        {
            yield return Start(TutorialEnd());
        }
    }

    /// <summary>An empty board, on which nothing moves or burns before the script wants it.</summary>
    void SetTheStage()
    {
        HoldTime(isHeld: true);
        Play.DataAdapter.Piece.SetLotsTypeCount(KindCount);
        Play.IsAutoChargePiece = false;
        Play.ClearPiece(ignoreBomb: true);
        if (Play.Fever.IsFever)
            Play.Fever.CloseFever();
        (Message, InputBlock) = ("", true);
        ClearTargetMask();
        (TargetMask.Width, TargetMask.Height) = (ColumnWindow.X, ColumnWindow.Y);
    }

    /// <summary>Makes the rest an ordinary play, which keeps what the lessons have earned.</summary>
    void LetPlay()
    {
        HoldTime(isHeld: false);
        Play.IsAutoChargePiece = true;
        (Message, InputBlock) = ("", false);
        ClearTargetMask();
        var screen = Play.Hierarchy.ScreenFront;
        screen.Need<Animator>().Enabled = false;
        screen.Need("Refresh").Show();
        _script.Reset();
    }

    /// <summary>
    /// The settings are applied as a whole, since a skill that closes returns to those applied last. One that is still
    /// open would keep its changes for good.
    /// </summary>
    static void HoldTime(bool isHeld)
    {
        Play.ActiveSkill.CloseActiveSkill();
        Play.Settings.SkillGameTimeScale = Play.Settings.SkillBombTimeScale = isHeld ? 0 : 1;
        Play.Settings.Apply(isBackup: false);
    }

    IEnumerator<Wait> OpenExec()
    {
        yield return Wait.While(static () => SceneChanger.Inst.IsLoading);
        yield return Launch.Start(Launch.ReadyGo());
        IsOpened = true;
    }

    IEnumerator<Wait> ShowReadyGo()
    {
        Play.PlayReadyEffect();
        yield return Wait.Seconds(PuzzleLaunchManager.ReadyTime);
        Play.PlayGoEffect();
        yield return Wait.Seconds(PuzzleLaunchManager.GoTime);
        Play.CleanReadyGoEffect();
        IsOpened = true;
    }

    IEnumerator<Wait> TutorialEnd()
    {
        MissionData? cleared = null;
        SoundManager.Inst.StopBGM(MusicFadeTime);
        yield return Start(_tutorialMissionID > 0 ? ClearTutorialMission(Keep) : NextTutorialStep(Keep));
        // Some refusals lead to the title by themselves.
        if (SceneChanger.Inst.IsLoading)
            yield break;
        PuzzleEffectManager.Inst?.Object.Destroy();
        yield return Wait.Frame;
        Resources.FreeUnused();
        Launch.NextScene(SceneName.Home, cleared is null ? null : Arrival(cleared), LeaveTime);

        void Keep(MissionData missions) => cleared = missions;
    }

    IEnumerator<Wait> ClearTutorialMission(Action<MissionData> callback)
    {
        yield return Start(PuzzleLaunchManager.RenewSignIn());
        yield return ServerCall.Send(
            NetManager.Inst.Mission.ClearTutorialMission(_tutorialMissionID, Reading(callback + Report))
        );

        static void Report(MissionData cleared)
        {
            foreach (var mission in cleared.TutorialMissionList)
                AchievementKpiData.Send(record => record.SetDataForTutorialMission(mission));
        }
    }

    Dictionary<string, object?> Arrival(MissionData cleared) =>
        new()
        {
            ["mode"] = DisplayMode.TUTORIAL,
            ["clearMission"] = cleared,
            ["openMissionDialog"] = _tutorialMissionID > 0,
            ["howToPlayStep"] = _lastStep,
        };

    static Action<DBResult?> Reading(Action<MissionData>? callback) =>
        result =>
        {
            if (result is not null)
                callback?.Invoke(new MissionData().SetData(result));
        };
}
