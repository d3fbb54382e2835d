namespace Lumo;

/// <summary>The score of a play, the ratios by which it is earned, and the boost that items give the next chain.</summary>
public sealed class PuzzleScoreController : BasePuzzleValueController
{
    /// <summary>Fixed balls that haven't been counted yet.</summary>
    readonly List<PuzzleScoreBall> _chargeList = [];

    float _extraItemBoostRatio = 1;

    /// <summary>Where the ratios come from.</summary>
    public enum SettingsType
    {
        SERVER,
        PLAYER_PREFS,
    }

    /// <summary>Shows the boost that items have earned; its parameter "ratio" is above 0 while there is one.</summary>
    public Animator? BoostAnimator { get; set; }

    public Label? BoostText { get; set; }

    public float UnionScoreRatio { get; set; }
    public float SparkScoreRatio { get; set; }
    public float ComboScoreRatio { get; set; }
    public float PomScoreRatio { get; set; }
    public int BombLV2PomCount { get; set; }
    public int BombLV3PomCount { get; set; }

    public float SkillBoostRatio => PuzzleManager.Inst!.Settings.SkillScoreUpRatio;

    public bool HasScoreBall => _chargeList.Count > 0;

    public bool HasScoreBallAsFever => _chargeList.Exists(static ball => ball.AsFever);

    /// <summary>Counts a ball in the next frame in which the counters run.</summary>
    public void Add(PuzzleScoreBall ball) => _chargeList.Add(ball);

    public void ChangeScoreSettings(SettingsType type)
    {
        if (type == SettingsType.SERVER)
        {
            var tuning = PuzzleManager.Inst!.DataAdapter.StartData.Puzzle;
            (UnionScoreRatio, SparkScoreRatio) = (tuning.UnionScoreRatio, tuning.SparkScoreRatio);
            (ComboScoreRatio, PomScoreRatio) = (tuning.ComboScoreRatio, tuning.PomScoreRatio);
            (BombLV2PomCount, BombLV3PomCount) = (tuning.BombLV2PomCount, tuning.BombLV3PomCount);
        }
        else if (type == SettingsType.PLAYER_PREFS)
        {
            var settings = PuzzleManager.Inst!.Settings;
            (UnionScoreRatio, SparkScoreRatio) = (settings.UnionScoreRatio, settings.SparkScoreRatio);
            (ComboScoreRatio, PomScoreRatio) = (settings.ComboScoreRatio, settings.PomScoreRatio);
            (BombLV2PomCount, BombLV3PomCount) = (settings.BombLV2PomCount, settings.BombLV3PomCount);
        }
    }

    public void AddExtraItemBoostRatio(float ratio) => SetBoost(_extraItemBoostRatio + ratio);

    /// <summary>Takes the boost, which is used up by that.</summary>
    public float GetExtraItemBoostRatio()
    {
        var ratio = _extraItemBoostRatio;
        SetBoost(1);
        return ratio;
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (!IsPause)
            _chargeList.RemoveAll(static ball => TryCount(ball));
    }

    static bool TryCount(PuzzleScoreBall ball)
    {
        if (ball.TimeLeft > 0)
        {
            ball.TimeLeft -= Time.Delta;
            return false;
        }
        BasePuzzleValueController counter = ball.AsFever ? PuzzleManager.Inst!.Fever : PuzzleManager.Inst!.Score;
        counter.Add(ball.TotalScore);
        return true;
    }

    void SetBoost(float ratio)
    {
        _extraItemBoostRatio = ratio;
        BoostAnimator?.Set("ratio", ratio - 1);
        BoostText?.Text = $"{ratio - 1:0%}";
    }
}
