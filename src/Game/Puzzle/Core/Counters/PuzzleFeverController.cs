namespace Lumo;

/// <summary>
/// The fever. Growing chains fill its gauge; while it runs, the score gathers in a box of its own, whose counter this
/// is, and is poured into the play's score afterwards.
/// </summary>
public sealed partial class PuzzleFeverController : BasePuzzleValueController
{
    const int PowerPerBomb = 3;
    const float PowerLostPerSecond = 1;
    const float MusicFade = 0.5f;

    float _feverPower;
    bool _isFever;
    float _timeLeft;
    bool _atSkill;

    public Animator AnimatorFever { get; set; } = null!;

    public Animator AnimatorFeverEffect { get; set; } = null!;

    public Animator AnimatorScore { get; set; } = null!;

    /// <summary>The frame around the board, whose colours go round once a second.</summary>
    public Renderer HueShiftFrame { get; set; } = null!;

    public int FeverCount { get; set; }

    public bool IsFever => Settings.IsFeverAlways || !Settings.IsFeverIgnore && _isFever;

    static PuzzleManager Play => PuzzleManager.Inst!;

    static PuzzleSettings Settings => Play.Settings;

    public void Init()
    {
        (_timeLeft, FeverCount, GaugeFillAmount) = (0, 0, 0);
        HueShiftFrame.Material = new Material();
    }

    /// <summary>Shows before the start that the play will begin with a fever.</summary>
    public void PrepareBoost()
    {
        (_isBoostWaiting, GaugeFillAmount) = (true, 1);
        ShowFever();
    }

    /// <summary>A group of so many bombs has changed.</summary>
    public void TryOpenFever(int feverPower)
    {
        if (!Play.IsOpened || Settings.IsFeverIgnore || IsFever)
            return;
        _feverPower += PowerPerBomb * feverPower;
        _traceDelayTimeLeft = TraceDelay;
        // After the bell the seconds that it brings would be lost. The next chain opens it, if there is one.
        if (_feverPower >= Settings.FeverPowerStart && !Play.IsTimeUp)
            OpenFever(isTimeAdd: true);
    }

    public void OpenFever(bool isTimeAdd)
    {
        (_isFever, _isBoostWaiting, _feverPower, _timeLeft) = (true, false, 0, Settings.FeverTime);
        if (isTimeAdd)
            AddTime(Settings.FeverGameTimeAdd);
        ShowFever();
        AnimatorScore.ResetTrigger("close");
        AnimatorScore.SetTrigger("open");
        FeverCount++;
        if (Play.IsInited)
            SoundManager.Inst.PlayBGM(AppDefine.BGM.FEVER, MusicFade, fromTimeKept: false);
    }

    public void CloseFever()
    {
        _isFever = false;
        SwitchEffect("off", opposite: "on");
        AnimatorFever.ResetTrigger("on");
        AnimatorFever.SetTrigger("off");
        if (!Play.Score.HasScoreBallAsFever)
            ApplyScore();
        if (Play.IsInited)
            SoundManager.Inst.PlayBGM(AppDefine.BGM.PUZZLE, MusicFade, fromTimeKept: true);
    }

    public override void Add(long value)
    {
        AnimatorScore.SetTrigger("update");
        base.Add(value);
    }

    /// <summary>Closes the box, and pours what it holds into the score.</summary>
    public void ApplyScore()
    {
        AnimatorScore.ResetTrigger("update");
        AnimatorScore.SetTrigger("close");
        PourScore();
    }

    /// <summary>Has the fever's decoration make room for a skill's backdrop, or come back.</summary>
    public void SetEffectAtSkill(bool atSkill)
    {
        _atSkill = atSkill;
        if (AnimatorFeverEffect.Object.IsShown)
            AnimatorFeverEffect.Set("atSkill", atSkill);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (IsPause)
            return;
        var isHeld = IsFever && Play.IsHoldTimeLeft;
        ShowHoldLock(isHeld);
        if (!IsFever)
            Gather();
        else if (!isHeld && !Play.UnderTimeExtentionDialog)
            Burn();
    }

    void Gather()
    {
        _feverPower = MathF.Max(0, _feverPower - PowerLostPerSecond * Time.Delta);
        ShowPower(_feverPower / Settings.FeverPowerStart);
        // Bombs that went off in the fever's last moment score after it has closed.
        if (Value > 0 && !Play.Score.HasScoreBallAsFever)
            ApplyScore();
    }

    void Burn()
    {
        _timeLeft -= Time.Delta;
        if (_timeLeft < 0 && Settings.IsFeverAlways)
        {
            _timeLeft = Settings.FeverTime;
            PourScore();
        }
        else if (_timeLeft < 0)
        {
            _timeLeft = 0;
            CloseFever();
        }
        ShowTime(_timeLeft / Settings.FeverTime);
        HueShiftFrame.Material?.HueOffset = _timeLeft % 1;
    }

    void PourScore()
    {
        Play.Score.Add(Value);
        Value = 0;
    }

    void ShowFever()
    {
        AnimatorFever.ResetTrigger("off");
        AnimatorFever.SetTrigger("on");
        AnimatorFeverEffect.Object.Show();
        SwitchEffect("on", opposite: "off");
    }

    void SwitchEffect(string trigger, string opposite)
    {
        AnimatorFeverEffect.Set("atSkill", _atSkill);
        AnimatorFeverEffect.ResetTrigger(opposite);
        AnimatorFeverEffect.SetTrigger(trigger);
    }

    static void AddTime(float seconds)
    {
        Play.GameTime.Increase(seconds);
        PuzzleManager.ShowTimeGain(seconds);
    }
}
