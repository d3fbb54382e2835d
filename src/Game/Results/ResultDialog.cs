using static Lumo.AppDefine;
using static Lumo.PuzzleSetupInfo;

namespace Lumo;

/// <summary>
/// Shows a play's figures at home, and then whatever the play has achieved, one step after the other. YES is another
/// play and NO the room; both wait for the last step.
/// </summary>
public sealed partial class ResultDialog : BaseDialog
{
    public const string DIALOGS_PATH = "Screens/Result/Dialogs/";
    public const string PATH = DIALOGS_PATH + "ResultDialog";

    PuzzleEndData _endData = new();

    public Label WeeklyBest { get; set; } = null!;
    public Label AllTimeBest { get; set; } = null!;
    public Label MaxChain { get; set; } = null!;
    public Label MaxCombo { get; set; } = null!;

    /// <summary>The lines of the score's bonuses, each with a "Ratio" and its "Points".</summary>
    public SceneObject LevelBonus { get; set; } = null!;
    public SceneObject ItemBonus { get; set; } = null!;
    public SceneObject SkillBonus { get; set; } = null!;
    public SceneObject TrialNotice { get; set; } = null!;
    public ButtonController ButtonAgain { get; set; } = null!;
    public ButtonController ButtonHome { get; set; } = null!;

    static DataAdapter Data => Common.Inst.Data;
    static PuzzlePlayMode PlayMode => Common.Inst.PuzzleSetupInfo.PlayMode;
    static HeaderController Header => HomeManager.Inst!.HeaderController;

    PuzzleEndData.UserGrowthBox Growth => _endData.UserGrowth;

    public override void Open(DialogManager.DialogType buttonType, DialogParams param)
    {
        base.Open(buttonType, param);
        ButtonAgain.Disable(setColor: false);
        ButtonHome.Disable(setColor: false);
        TrialNotice.Active = PlayMode == PuzzlePlayMode.TRIAL;
    }

    public void Init(PuzzleEndData endData)
    {
        _endData = endData;
        SoundManager.Inst.PreloadForScene(TickSound, SE.COIN_GET);
        ShowFigures();
        PrepareGains();
        // After a fight with the boss, the boss's page is the result.
        IsVisible = PlayMode != PuzzlePlayMode.BOSS;
        Start(RunSteps());
    }

    IEnumerator<Wait> RunSteps()
    {
        if (PlayMode != PuzzlePlayMode.BOSS)
            yield return Start(ScoreUp());
        yield return Wait.Frame;
        IEnumerator<Wait>[] celebrations = [.. Celebrations()];
        if (celebrations.Length > 0)
            _animator!.Play("Dim");
        foreach (var celebration in celebrations)
        {
            yield return Start(celebration);
            yield return Wait.Frame;
        }
        if (celebrations.Length > 0)
            _animator!.Play("Brighten");
        UnlockButtons();
        SendKpiDataAfterPuzzle();
    }

    /// <summary>What this play has achieved, in order. Each has a dialog of its own.</summary>
    IEnumerable<IEnumerator<Wait>> Celebrations()
    {
        if (Growth.IsHighScore)
            yield return HiScore();
        if (_endData.RankUp is { } rankUp && !DorvAuthApi.IsGuest && Data.GetFriend(rankUp.TargetMID) is not null)
            yield return RankUp(rankUp);
        if (Growth.Before.LV < Growth.After.LV)
            yield return GrowthUser();
        foreach (var step in MissionSteps())
            yield return step;
        foreach (var step in _endData.InEvent ? EventSteps() : PanelSteps())
            yield return step;
        if (_endData.IsEventFinished)
            yield return EventFinished();
    }

    void ShowFigures()
    {
        TotalScore.Value = 0;
        WeeklyBest.Text = $"{Growth.WeeklyScore:N0}";
        AllTimeBest.Text = $"{Growth.HighScore:N0}";
        MaxChain.Text = $"{_endData.MaxChain}";
        MaxCombo.Text = $"{_endData.MaxCombo}";
        ShowBonus(LevelBonus, Growth.LVBonusRatio, Growth.LVBonusScore);
        ShowBonus(ItemBonus, Growth.BoostScoreRatio, Growth.BoostScore);
        ShowBonus(SkillBonus, Growth.PassiveSkillScoreBonusRatio, Growth.PassiveSkillScoreBonus);
    }

    static void ShowBonus(SceneObject line, float ratio, long points)
    {
        line.Need<Label>("Ratio").Text = $"{ratio:0%}";
        line.Need<Label>("Points").Text = $"{points:N0}";
    }

    /// <summary>A player who is still being guided can only go home.</summary>
    void UnlockButtons()
    {
        ButtonSkip.Object.Hide();
        ButtonHome.Enable(setColor: false);
        ButtonAgain.SetEnabled(Data.User.IsPastIntro);
    }
}
