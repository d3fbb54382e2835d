namespace Lumo;

// Building the play, from the start command to the first board step.
public sealed partial class PuzzleManager
{
    const float BoostSeconds = 5;

    /// <summary>A beginner's first plays are kept simple.</summary>
    const int FirstLevelWithItems = 2;

    public bool IsInited { get; private set; }

    public IEnumerator<Wait> Init()
    {
        PuzzleResourceAdapter.Reserved.Clean();
        PieceController.ResetCounters();
        Combo.Init();
        Fever.Init();
        DressScene();
        if (IsTutorial)
            AddTutorialScreen();
        if (IsBoss || IsMultiPlay)
            yield return Start(AddShields());

        yield return Start(DataAdapter.Load());
        if (!DataAdapter.IsLoaded)
            yield break;
        Settings.Apply(isBackup: true);
        ApplyPlayMode();
        BuildPool();
        ShowEventGoal();

        yield return Start(ResourceAdapter.Load(DataAdapter));
        InitEvent();
        ActiveSkill.Init(DataAdapter.Piece.Main, Settings.CenterPlaceKey);
        PieceVertexManager.Inst.ThreadStart();
        yield return Wait.Frame;
        ActiveSkill.Character.SetMotion("stage");
        ApplyBoosts();
        if (DataAdapter.StartData.User.LV < FirstLevelWithItems)
            Settings.IsExtraItem = false;
        if (IsMultiPlay)
            yield return Start(MultiPlay.Init(Common.Inst.MultiPlayManager.LobbyData, _placeKeyArray, ResourceAdapter));
        else
            MultiPlay.Enabled = false;

        // A lesson lays out its board by itself.
        IsAutoChargePiece = !IsTutorial;
        IsSkillPause = false;
        IsInited = true;
    }

    void DressScene()
    {
        var front =
            IsBoss ? "boss"
            : IsMultiPlay ? "multi"
            : IsTutorial ? "tutorial"
            : null;
        if (front is not null)
            Hierarchy.ScreenFront.Need<Animator>().SetTrigger(front);
        var frame = Common.Inst.Data.ServerDailyTimeZone switch
        {
            AppDefine.DailyTimeZone.EVENING => 1,
            AppDefine.DailyTimeZone.NIGHT => 2,
            _ => 0,
        };
        Hierarchy.ImageBackFrame.Sprite = ResourceAdapter.Puzzle.BackFrameList[frame];
    }

    void AddTutorialScreen()
    {
        Template.Load("Screens/Tutorial/TutorialPuzzleUI")!.Create(Hierarchy.PuzzleUI.Need("ScreenCanvasFront"));
        var gauge = Template.Load("Screens/Tutorial/Effects/eff_tutorial_gauge");
        PuzzleEffectManager.Inst?.AddEffect("TutorialGauge", gauge, priority: 20, poolSize: 5);
    }

    IEnumerator<Wait> AddShields()
    {
        var panel = Template.Load("Screens/Puzzle/BattleShieldUI")?.Create(Hierarchy.ImageFooter.Object);
        Shield = panel?.Need<PuzzleShieldController>();
        yield return Wait.Frame;
        Shield?.Init();
    }

    void ApplyPlayMode()
    {
        if (IsBoss || IsMultiPlay)
            Settings.PieceEnchantedTypeCount--;
        if (IsMultiPlay)
            (Settings.IsGameOverByTimeUp, Settings.FeverGameTimeAdd) = (false, 0);
    }

    void ShowEventGoal()
    {
        var text = Hierarchy.PuzzleUI.Need<Label>("TextEventMissionGoal");
        text.Text = DataAdapter.StartData.Event.EventMissionGoal;
        text.Object.Parent!.Active = text.Text != "";
    }

    void InitEvent()
    {
        var running = DataAdapter.StartData.Event;
        if (running.EventID > 0 && running.EventType != AppDefine.GameEventType.NONE)
            Event.Init(running, DataAdapter.Piece.EventItemList);
        if (IsBoss && ResourceAdapter.Event.ImageBossSheet.Template is { } sheet)
            Event.AttachImageBossSheet(sheet.Create(Hierarchy.ImageHeader.Object), running);
    }

    void ApplyBoosts()
    {
        var boosts = DataAdapter.StartData.ItemBoost;
        if (boosts.UsePlusTime)
            GameTime.Init(Settings.GameTime + BoostSeconds);
        if (boosts.UseMinusPieceType)
            Settings.PieceEnchantedTypeCount--;
        if (boosts.UseFeverMax)
            Fever.PrepareBoost();
        if (boosts.UseSkillMax)
            ActiveSkill.PrepareBoost();
        DataAdapter.Piece.SetLotsTypeCount(Settings.PieceEnchantedTypeCount);
    }
}
