namespace Lumo;

/// <summary>
/// One play: the board, its pieces, and the order in which things happen on it. The scene's launch manager calls
/// <see cref="Init"/> and <see cref="Open"/>; from then on the play runs by itself (see <see cref="OnStep"/>).
/// </summary>
public sealed partial class PuzzleManager : Component
{
    static PuzzleManager? _inst;

    MultiTouchController _multiTouch = null!;
    PieceLinkEffectManager _linkEffectManager = null!;

    /// <summary>The running play. There is none outside the puzzle scene.</summary>
    public static PuzzleManager? Inst => _inst.OrNone();

    public PuzzleHierarchy Hierarchy { get; set; } = null!;
    public PuzzleSettingsWithControl Settings { get; } = new();
    public PuzzleStatus Status { get; } = new();

    public PuzzleDataAdapter DataAdapter { get; private set; } = null!;
    public PuzzleResourceAdapter ResourceAdapter { get; private set; } = null!;
    public PuzzleScoreController Score { get; private set; } = null!;
    public PuzzleCoinController Coin { get; private set; } = null!;
    public PuzzleComboController Combo { get; private set; } = null!;
    public PuzzleFeverController Fever { get; private set; } = null!;
    public PuzzleGameTimeController GameTime { get; private set; } = null!;
    public ActiveSkillController ActiveSkill { get; private set; } = null!;
    public PuzzleShakeController Shake { get; private set; } = null!;
    public PuzzleBgEffectController BgEffect { get; private set; } = null!;
    public PuzzleGuideController Guide { get; private set; } = null!;
    public PuzzleMultiPlayController MultiPlay { get; private set; } = null!;
    public PuzzleEventController Event { get; private set; } = null!;
    public PuzzleJammerController Jammer { get; private set; } = null!;

    /// <summary>Only boss and versus plays have shields.</summary>
    public PuzzleShieldController? Shield { get; set; }

    public bool IsMultiPlay => PlayMode == PuzzleSetupInfo.PuzzlePlayMode.MULTI;
    public bool IsTutorial => PlayMode == PuzzleSetupInfo.PuzzlePlayMode.TUTORIAL;
    public bool IsBoss => PlayMode == PuzzleSetupInfo.PuzzlePlayMode.BOSS;

    /// <summary>The board takes the player's moves.</summary>
    public bool IsOpened { get; set; }

    internal MultiTouchController MultiTouch => _multiTouch;

    static PuzzleSetupInfo.PuzzlePlayMode PlayMode => Common.Inst.PuzzleSetupInfo.PlayMode;

    protected override void OnCreate()
    {
        if (!SingleInstance.Register(ref _inst, this))
            return;
        FindControllers();
        _multiTouch = Object.Need<MultiTouchController>();
        _multiTouch.OnTouchBegan = OnTouchBegan;
        BasePuzzleValueController.IsPause = true;
        Hierarchy.LastBonus.Hide();
        Hierarchy.ScreenLock.Show();
    }

    protected override void OnDestroy()
    {
        if (_inst == this)
            _inst = null;
    }

    public void PlayReadyEffect()
    {
        Hierarchy.ReadyGo.Show();
        SoundManager.Inst.PlaySE(AppDefine.SE.PUZZLE_START_READY, SoundManager.SEType.Voice3);
    }

    public void PlayGoEffect()
    {
        Hierarchy.ReadyGo.Need<Animator>().SetTrigger("go");
        SoundManager.Inst.PlaySE(AppDefine.SE.PUZZLE_START_GO, SoundManager.SEType.Voice3);
    }

    public void CleanReadyGoEffect() => Hierarchy.ReadyGo.Hide();

    /// <summary>Lets the player in and starts the clock.</summary>
    public void Open()
    {
        IsOpened = true;
        Hierarchy.ScreenLock.Hide();
        _holdTimeLeft = 0;
    }

    /// <summary>Grants the boosts that fill a gauge, a frame after the board has opened.</summary>
    public IEnumerator<Wait> OnGameStart()
    {
        yield return Wait.Frame;
        var boosts = DataAdapter.StartData.ItemBoost;
        if (boosts.UseSkillMax)
            ActiveSkill.Charge(DataAdapter.Piece.Main.ActiveSkill.NeedSP);
        if (boosts.UseFeverMax)
            Fever.OpenFever(isTimeAdd: false);
    }

    public void Close()
    {
        IsOpened = false;
        Hierarchy.ScreenLock.Show();
        Guide.OnGuideEnd();
        Guide.IsPause = true;
    }

    void FindControllers()
    {
        DataAdapter = Hierarchy.Data.Need<PuzzleDataAdapter>();
        ResourceAdapter = Hierarchy.Resource.Need<PuzzleResourceAdapter>();
        ActiveSkill = Hierarchy.ButtonActiveSkill.Object.Need<ActiveSkillController>();
        Shake = Hierarchy.PuzzleCamera.Object.Need<PuzzleShakeController>();
        var ui = Hierarchy.PuzzleUI;
        Score = ui.Need<PuzzleScoreController>();
        Coin = ui.Need<PuzzleCoinController>();
        Combo = ui.Need<PuzzleComboController>();
        Fever = ui.Need<PuzzleFeverController>();
        GameTime = ui.Need<PuzzleGameTimeController>();
        BgEffect = ui.Need<PuzzleBgEffectController>();
        Guide = ui.Need<PuzzleGuideController>();
        MultiPlay = ui.Need<PuzzleMultiPlayController>();
        Event = ui.Need<PuzzleEventController>();
        Jammer = ui.Need<PuzzleJammerController>();
        _linkEffectManager = ui.Need<PieceLinkEffectManager>();
    }
}
