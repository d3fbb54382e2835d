using static Lumo.MissionConditionsType;

namespace Lumo;

/// <summary>The event's goal above the board. It counts what the play brings, and tells when that is enough.</summary>
public sealed class PuzzleGoalController : Component
{
    /// <summary>Large goals are round and worded in this unit, and so is what is counted towards them.</summary>
    const int Man = 10_000;

    const string DoneSound = AppDefine.SE.MISSION_CLEAR;

    PuzzleStartData.EventData _event = new();
    string _shown = "";

    public Label TextEventMissionGoal { get; set; } = null!;
    public Label TextCount { get; set; } = null!;
    public SceneObject Done { get; set; } = null!;

    /// <summary>Hops by its triggers "count" and "done".</summary>
    public Animator Animator { get; set; } = null!;

    static PuzzleManager Play => PuzzleManager.Inst;

    bool IsShown => TextEventMissionGoal.Text != "";

    public void Init(PuzzleStartData.EventData eventData)
    {
        _event = eventData;
        TextEventMissionGoal.Text = eventData.EventMissionGoal;
        Animator.Object.Active = IsShown;
        if (!IsShown)
            return;
        SoundManager.Inst.PreloadForScene(DoneSound);
        TextCount.Text = _shown = Describe(_event.MissionPoint);
    }

    protected override void OnUpdate()
    {
        if (!IsShown || !Play.IsInited || Done.Active)
            return;
        var count = _event.MissionPoint + CountInPlay();
        if (_event.MissionClearPoint > 0 && count >= _event.MissionClearPoint)
            Celebrate();
        else if (Describe(count) is var text && text != _shown)
        {
            TextCount.Text = _shown = text;
            Animator.SetTrigger("count");
        }
    }

    static long CountInPlay(List<PieceProfile> kinds, Func<PieceProfile, int> count)
    {
        var sum = 0L;
        foreach (var kind in kinds)
            sum += count(kind);
        return sum;
    }

    string Describe(long count) =>
        _event.MissionClearPoint switch
        {
            0 => $"×{count}",
            >= Man and var goal when goal % Man == 0 => $"{count / Man}/{goal / Man}まん",
            var goal => $"{count}/{goal}",
        };

    void Celebrate()
    {
        TextCount.Object.Parent!.Hide();
        Done.Show();
        Animator.SetTrigger("done");
        Effect.Play("Effects/Sparkle", Done);
        SoundManager.Inst.PlaySE(DoneSound);
    }

    /// <summary>As the server will count it, but for the bonuses that a score and its coins get in the end.</summary>
    long CountInPlay() =>
        _event.MissionConditions switch
        {
            CONDITIONS_TYPE_SCORE_TOTAL or CONDITIONS_TYPE_SCORE_ONCE => Play.Score.Value,
            CONDITIONS_TYPE_EXP_TOTAL or CONDITIONS_TYPE_EXP_ONCE => PuzzleReport.UserEXPOf(Play.Score.Value),
            CONDITIONS_TYPE_GET_COIN_TOTAL or CONDITIONS_TYPE_GET_COIN_ONCE => Play.Coin.Value,
            CONDITIONS_TYPE_USE_ITEM_TOTAL or CONDITIONS_TYPE_USE_ITEM_ONCE =>
                Play.DataAdapter.StartData.ItemBoost.Flags.Count(static isUsed => isUsed),
            CONDITIONS_TYPE_FEVER_TOTAL or CONDITIONS_TYPE_FEVER_ONCE => Play.Fever.FeverCount,
            CONDITIONS_TYPE_UNION_TOTAL or CONDITIONS_TYPE_UNION_ONCE => CountInPlay(
                Play.DataAdapter.Piece.LotsList,
                static kind => kind.UnionPieceCount
            ),
            CONDITIONS_TYPE_SPARK_TOTAL or CONDITIONS_TYPE_SPARK_ONCE => CountInPlay(
                Play.DataAdapter.Piece.LotsList,
                static kind => kind.SparkPieceCount
            ),
            CONDITIONS_TYPE_CHAIN_TOTAL or CONDITIONS_TYPE_CHAIN_ONCE => Play.Status.ChainCount,
            CONDITIONS_TYPE_COMBO_TOTAL or CONDITIONS_TYPE_COMBO_ONCE => Play.Combo.TotalComboCount,
            CONDITIONS_TYPE_USE_SKILL_TOTAL or CONDITIONS_TYPE_USE_SKILL_ONCE => Play.ActiveSkill.UseSkillCount,
            CONDITIONS_TYPE_MAX_UNION_ONCE => Play.Status.MaxUnionPieceCount,
            CONDITIONS_TYPE_MAX_CHAIN_ONCE => Play.Status.MaxChain,
            CONDITIONS_TYPE_MAX_COMBO_ONCE => Play.Combo.MaxComboCount,
            CONDITIONS_TYPE_PLAY_TOTAL => Play.IsEnding ? 1 : 0,
            _ => CountInPlay(Play.Event.EventPiece.ProfileList, static kind => kind.SparkPieceCount),
        };
}
