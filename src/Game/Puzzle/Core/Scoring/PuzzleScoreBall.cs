using System.Numerics;
using System.Text;

namespace Lumo;

/// <summary>Points on their way to the score, with the fever and the skill's ratio of the moment that earned them.</summary>
public class PuzzleScoreBall
{
    /// <summary>Above this a score is written large.</summary>
    const double LargeScore = 5000;

    static readonly (double Above, string Effect)[] Praises =
    [
        (20000, "ScoreFantastic"),
        (10000, "ScoreGreat"),
        (5000, "ScoreGood"),
    ];

    static readonly Vector3 PraiseOffset = new(0, 0.2f, 0);

    /// <summary>A dummy scores without showing its number.</summary>
    readonly bool _isDummy;

    double _mainScore;

    public PuzzleScoreBall(double score, bool asFever, float skillBoostRatio, Vector3 pos, bool isDummy)
    {
        (_mainScore, AsFever, SkillBoostRatio, ScorePos) = (score, asFever, skillBoostRatio, pos);
        _isDummy = isDummy || Play.IsMultiPlay || Play.IsBoss;
        ScoreLog = Play.Settings.IsScoreLog ? new StringBuilder() : null;
    }

    /// <summary>Told how each score came about, while the settings ask for it.</summary>
    public static event Action<string>? Explained;

    public Vector3 ScorePos { get; protected set; }

    /// <summary>The seconds that the fixed ball waits before it counts.</summary>
    public float TimeLeft { get; set; }

    /// <summary>Stands behind the number.</summary>
    public string? Suffix { get; set; }

    public bool AsFever { get; }

    public float SkillBoostRatio { get; }

    public bool IsFixed { get; private set; }

    /// <summary>How the score came about, for developers; none unless the settings ask for it.</summary>
    public StringBuilder? ScoreLog { get; }

    public double CoreScore => GetCoreScore();

    public double ResultScore => CoreScore * SkillBoostRatio * (AsFever ? Play.Settings.FeverScoreRate : 1);

    public long TotalScore => (long)Math.Floor(ResultScore);

    static PuzzleManager Play => PuzzleManager.Inst!;

    public virtual double GetCoreScore() => _mainScore;

    public double AddCoreScore(double score) => _mainScore += score;

    /// <summary>Shows the points and hands them to the score. False if that has happened before.</summary>
    public virtual bool TryFix()
    {
        if (IsFixed)
            return false;
        IsFixed = true;
        if (Play.Settings.IsDisplayPraise)
            ShowPraise();
        if (Play.Settings.IsDisplayScore && !_isDummy)
            ShowNumber();
        Play.Score.Add(this);
        if (ScoreLog is not null && !_isDummy)
            FinishLog(ScoreLog);
        return true;
    }

    void ShowPraise()
    {
        foreach (var (above, effect) in Praises)
        {
            if (ResultScore <= above)
                continue;
            PuzzleEffectManager.Inst?.InvokeEffect(ScorePos + PraiseOffset, effect);
            return;
        }
    }

    void ShowNumber()
    {
        if (PuzzleEffectManager.Inst?.InvokeEffect(ScorePos, "TextScore") is not { } effect)
            return;
        effect.Animator?.SetTrigger(ResultScore > LargeScore ? "score" : "scoreS");
        effect.Text = $"{ResultScore:#,0}{Suffix}";
    }

    void FinishLog(StringBuilder log)
    {
        log.Append($" > Result : {ResultScore:N2} = {CoreScore:N2} * {SkillBoostRatio}");
        if (AsFever)
            log.Append($" * {Play.Settings.FeverScoreRate}(in Fever)");
        log.Append($"\n ---------- >> SCORE {ResultScore:N2}\n");
        Explained?.Invoke(log.ToString());
    }
}
