using System.Numerics;

namespace Lumo;

/// <summary>Counts unions that follow each other quickly. The combo lapses when the player dawdles or misses.</summary>
public sealed class PuzzleComboController : Component
{
    /// <summary>So many misses in a row use up all the time that is left.</summary>
    const int MAX_MIS_COUNT = 4;

    /// <summary>The last miss leaves this much, so that the combo lapses in the usual way.</summary>
    const float MinTime = 0.0001f;

    /// <summary>The last seconds, in which the counter fades.</summary>
    const float FadeTime = 0.5f;

    const float PopScale = 2;
    const float ShrinkPerSecond = 10;

    readonly List<OnAddAction> _onAddActionList = [];
    int _misCount;
    float _timeLeft;
    float _explodeBonusTimeLeft;
    float _fontScale = PopScale;
    bool _isUpdated;

    /// <summary>Told by how much the combo has grown; answers true when it wants to hear no more.</summary>
    public delegate bool OnAddAction(PuzzleComboController combo, int diff);

    /// <summary>What pops with each union.</summary>
    public Place Root { get; set; } = null!;

    public SpriteFontController TextCombo { get; set; } = null!;

    public Image ImageLabel { get; set; } = null!;

    public bool IsPause { get; set; }

    public int Value
    {
        get;
        set => (field, _isUpdated) = (value, true);
    }

    public float Alpha
    {
        get => ImageLabel.Color.A;
        set => TextCombo.Color = ImageLabel.Color = Color.White.WithAlpha(value);
    }

    public int TotalComboCount { get; set; }

    public int MaxComboCount { get; set; }

    /// <summary>How many combos were begun.</summary>
    public int FirstComboCount { get; set; }

    public float AverageComboCount => (float)TotalComboCount / FirstComboCount;

    /// <summary>The seconds that a combo of the present length lasts.</summary>
    public float MaxTimeLeft
    {
        get
        {
            var seconds = 0f;
            foreach (var row in Play.DataAdapter.StartData.ComboTimeList)
            {
                if (row.ComboCount > Value)
                    break;
                seconds = row.TimeLeft;
            }
            return seconds;
        }
    }

    static PuzzleManager Play => PuzzleManager.Inst!;

    float TotalTimeLeft => _timeLeft + _explodeBonusTimeLeft;

    public void Init()
    {
        Reset();
        _onAddActionList.Clear();
    }

    public void Reset() => (Value, _timeLeft, _explodeBonusTimeLeft, _misCount, Alpha) = (0, 0, 0, 0, 0);

    /// <summary>A union has finished.</summary>
    public void Add()
    {
        if (Value == 0)
            FirstComboCount++;
        var step = Play.Settings.SkillComboUpCount + 1;
        Value += step;
        (_timeLeft, _explodeBonusTimeLeft, _misCount) = (MaxTimeLeft, 0, 0);
        if (Play.Settings.IsDisplayComboCounter)
            Alpha = 1;
        _fontScale = PopScale;
        TotalComboCount += step;
        MaxComboCount = Math.Max(MaxComboCount, Value);
        for (var i = _onAddActionList.Count - 1; i >= 0; i--)
        {
            if (_onAddActionList[i](this, step))
                _onAddActionList.RemoveAt(i);
        }
    }

    /// <summary>A tap has gathered too few. Each miss in a row costs a larger share of the time.</summary>
    public void Miss()
    {
        if (_timeLeft <= 0)
            return;
        _misCount = Math.Min(_misCount + 1, MAX_MIS_COUNT);
        _timeLeft *= (float)(MAX_MIS_COUNT - _misCount) / MAX_MIS_COUNT;
        if (_timeLeft == 0)
            _timeLeft = MinTime;
    }

    /// <summary>Keeps a running combo alive while the player can only watch a chain.</summary>
    public void SetExplodeBonusTime(float time)
    {
        if (_timeLeft > 0)
            _explodeBonusTimeLeft = time;
    }

    public void SetOnAdd(OnAddAction action)
    {
        if (!_onAddActionList.Contains(action))
            _onAddActionList.Add(action);
    }

    public void UnsetOnAdd(OnAddAction action) => _onAddActionList.Remove(action);

    protected override void OnUpdate()
    {
        if (!IsPause && TotalTimeLeft > 0)
        {
            if (!Play.Fever.IsFever)
                RunDown();
            Shrink();
            if (TotalTimeLeft < FadeTime)
                FadeOrLapse();
        }
        // A skill can finish a union while the counter is paused, and that shows the number too.
        if (_isUpdated)
            (TextCombo.Text, _isUpdated) = ($"{Value}", false);
    }

    /// <summary>The bonus is spent first.</summary>
    void RunDown()
    {
        var fromBonus = MathF.Min(_explodeBonusTimeLeft, Time.Delta);
        _explodeBonusTimeLeft -= fromBonus;
        _timeLeft -= Time.Delta - fromBonus;
    }

    void Shrink()
    {
        _fontScale = MathF.Max(1, _fontScale - ShrinkPerSecond * Time.Delta);
        Root.LocalScale = new Vector3(_fontScale, _fontScale, 1);
    }

    void FadeOrLapse()
    {
        if (_timeLeft <= 0)
            Reset();
        else if (Play.Settings.IsDisplayComboCounter)
            Alpha = TotalTimeLeft / FadeTime;
    }
}
