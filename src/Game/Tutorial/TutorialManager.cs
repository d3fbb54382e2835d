namespace Lumo;

/// <summary>
/// Leads a new player through home, one step after the other. The server keeps the step, so a game that was closed goes
/// on with the step that wasn't finished.
/// </summary>
public sealed partial class TutorialManager : Component
{
    /// <summary>None outside the home scene.</summary>
    public static TutorialManager? Inst => HomeManager.Inst?.TutorialManager;

    const string FeastSound = AppDefine.SE.GACHA_04;

    static HomeManager Home => HomeManager.Inst!;
    static DataAdapter Data => Common.Inst.Data;

    /// <summary>The player's step is one of the lessons on the board.</summary>
    public bool IsTutorialInPuzzle() => Data.User.TutorialStep is 20 or 30 or 40 or 50;

    /// <summary>Leaves home for the lesson of a step.</summary>
    /// <param name="isSequential">The lessons that follow are given as well.</param>
    public void ChangePuzzleScene(int step, bool isSequential, float fadeTime) =>
        LeaveForLesson(new() { ["TUTORIAL_STEP"] = step, ["TUTORIAL_SEQUENTIAL"] = isSequential }, fadeTime);

    public partial void ChangeToMissionLesson(int missionID, float fadeTime) =>
        LeaveForLesson(new() { ["TUTORIAL_MISSION_ID"] = missionID }, fadeTime);

    /// <summary>All steps of the first part that lie at home, from the player's on. Some lead to another scene.</summary>
    public IEnumerator<Wait> OpenTutorialDialog()
    {
        (int Step, Func<IEnumerator<Wait>> Lead)[] steps =
        [
            (0, Welcome),
            (10, LeadToLessons),
            (60, TeachStroke),
            (70, TeachSweets),
            (80, TeachGift),
            (90, PassOn),
            (TUTORIAL_STEP_GACHA, LeadToGacha),
            (TUTORIAL_STEP_SET_MAIN, TeachLeader),
            (TUTORIAL_STEP_SET_SUB, TeachCompanion),
        ];
        foreach (var (step, lead) in steps)
        {
            if (Data.User.TutorialStep != step)
                continue;
            Home.HeaderController.SetTutorialDisplayMode(on: true);
            Home.RankingController.Hide();
            yield return Start(lead());
        }
        // The server has refused to save a step. Left alone in the room, the player could spend what the next ones need.
        // Some refusals lead to the title by themselves.
        if (!Home.IsLeaving && !SceneChanger.Inst.IsLoading)
            Home.NextScene(AppDefine.SceneName.Home, param: null, FadeSeconds, isStopBGM: false);
    }

    public IEnumerator<Wait> OpenFirstBackHomeTutorialDialog() => ShowPage("tutorial_0130", "tutorial_0131");

    public IEnumerator<Wait> SetTutorialStep(int tutorialStep, bool iconOn)
    {
        var command = NetManager.Inst.Home.SetTutorialStep(tutorialStep);
        yield return iconOn ? ServerCall.Send(command) : ServerCall.SendQuietly(command);
    }

    /// <summary>Saves a step. If the server refuses, home begins anew with the step that it knows.</summary>
    /// <param name="mission">The mission that the step before has cleared.</param>
    static Wait Save(int step, MissionConditionsType mission = default, Action<DBResult?>? take = null) =>
        ServerCall.Send(NetManager.Inst.Home.SetTutorialStep(step, (int)mission, take));

    static void LeaveForLesson(Dictionary<string, object?> param, float fadeTime)
    {
        Common.Inst.PuzzleSetupInfo.PlayMode = PuzzleSetupInfo.PuzzlePlayMode.TUTORIAL;
        Home.NextScene(AppDefine.SceneName.Puzzle, param, fadeTime, isStopBGM: true);
    }

    static IEnumerator<Wait> PassOn()
    {
        yield return Save(TUTORIAL_STEP_GACHA);
    }

    /// <summary>Shows one page, and ends when the player has closed it.</summary>
    /// <param name="host">A character that stands before the page and looks about; 0 for nobody.</param>
    /// <param name="isFeast">Confetti and a fanfare come with it.</param>
    IEnumerator<Wait> ShowPage(string package, string asset, bool hasTitle = true, int host = 0, bool isFeast = false)
    {
        var popup = new HomeDialog { IsUnasked = true, Center = new(AppDefine.ButtonName.CenterNext) };
        Routine showing;
        using (new Busy(isSilent: true))
        {
            var page = TutorialPage.Create();
            yield return Start(page.Load(package, asset));
            if (isFeast)
                yield return SoundManager.Inst.PreloadForScene(FeastSound);
            showing = popup.Open<HowToPlayDialog>(HowToPlayDialog.PATH, dialog =>
            {
                dialog.SetTitlePlateActive(hasTitle);
                dialog.AddContent(page.Object);
                if (host != 0)
                    dialog.ShowCharacter(host, CharacterMotionController.AnimationName.NO_EMOTION);
                if (!isFeast)
                    return;
                SoundManager.Inst.PlaySE(FeastSound);
                Effect.Play("Effects/Confetti", dialog.Object.Need("Window"));
            });
            yield return Wait.Until(() => popup.Dialog is not null || showing.HasEnded);
        }
        yield return showing;
    }

    /// <summary>Gives a hint until the player does something; what was done before doesn't count.</summary>
    IEnumerator<Wait> GuideTo(Deed deed, string hint, Func<SceneObject?> findWanted, Func<SceneObject?>? findLit = null)
    {
        _deeds.Remove(deed);
        return GuideDialog.Show(hint, findWanted, () => _deeds.Contains(deed), findLit: findLit);
    }
}
