namespace Lumo;

/// <summary>The play's clock: its number and gauge, the big digits of the last seconds, and the lock while it is held.</summary>
public sealed class PuzzleGameTimeController : Component
{
    const float MaxSeconds = 999;
    const float FullGaugeSeconds = 60;
    const float CountDownFrom = 5;
    const float DigitSeconds = 0.95f;

    RangeFloatValue _gameTime = new(0, MaxSeconds, 0);
    int _prevTimeSec;
    int _shownSeconds = -1;
    float _counterTimeLeft;

    public Label TextGameTime { get; set; } = null!;
    public Image ImageGauge { get; set; } = null!;
    public Image ImageHoldLock { get; set; } = null!;
    public SceneObject ObjectCountDown { get; set; } = null!;
    public SceneObject ObjectTimeIsUp { get; set; } = null!;
    public SpriteRenderer SpriteRendererCounter { get; set; } = null!;

    /// <summary>The digits of the countdown, from 1.</summary>
    public Sprite[] SpriteCounterNumbers { get; set; } = [];
    public PuzzleHoldLockEffectController HoldLockEffect { get; set; } = null!;

    /// <summary>Seconds left.</summary>
    public float Value => _gameTime.Value;

    /// <summary>The clock has run out at some time in this play.</summary>
    public bool IsTimeZero { get; private set; }

    static PuzzleManager Play => PuzzleManager.Inst!;

    public void Init(float gameTime)
    {
        _gameTime.Update(gameTime);
        HideDigit();
    }

    /// <summary>Runs the clock for one frame, and returns the seconds left.</summary>
    public new float OnUpdate()
    {
        var passed = Play.Settings.SkillGameTimeScale > 0 ? Time.Delta * Play.Settings.SkillGameTimeScale : 0;
        var left = _gameTime.Decrease(passed);
        var seconds = (int)MathF.Ceiling(left);
        if (left < CountDownFrom && Play.Settings.IsGameOverByTimeUp)
            CountDown(seconds, passed);
        _prevTimeSec = seconds;
        IsTimeZero |= left == 0;
        return left;
    }

    public void Increase(float value)
    {
        _gameTime.Increase(value);
        HideDigit();
    }

    public void Decrease(float value) => _gameTime.Decrease(value);

    public void Clean()
    {
        ObjectCountDown.Hide();
        ObjectTimeIsUp.Hide();
    }

    public void TriggerHoldLockEffect() => HoldLockEffect.Trigger(bombLV: 1);

    protected override void OnCreate()
    {
        Clean();
        ImageHoldLock.Enabled = false;
    }

    protected override void OnLateUpdate()
    {
        if (_gameTime.CheckUpdated())
            ShowTime();
        var light = HoldLight.Now(Play.Settings.SkillGameTimeScale);
        ImageHoldLock.Enabled = light is { IsLit: true };
        if (light is { Alpha: var alpha })
            ImageHoldLock.Color = ImageHoldLock.Color.WithAlpha(alpha);
    }

    void CountDown(int seconds, float passed)
    {
        if (seconds != _prevTimeSec)
            Announce(seconds);
        if (_counterTimeLeft > 0 && (_counterTimeLeft -= passed) <= 0)
            HideDigit();
    }

    void Announce(int seconds)
    {
        // Showing an object anew restarts its animation, also where a slow frame left the last digit standing.
        HideDigit();
        if (seconds < 1)
        {
            ObjectTimeIsUp.Show();
            SoundManager.Inst.PlaySE(AppDefine.SE.PUZZLE_END, SoundManager.SEType.Voice3);
            return;
        }
        SpriteRendererCounter.Sprite = SpriteCounterNumbers.ElementAtOrDefault(seconds - 1);
        ObjectCountDown.Show();
        _counterTimeLeft = DigitSeconds;
        SoundManager.Inst.PlaySE(AppDefine.SE.COUNT_DOWN, SoundManager.SEType.Voice3);
    }

    void HideDigit()
    {
        _counterTimeLeft = 0;
        ObjectCountDown.Hide();
    }

    void ShowTime()
    {
        ImageGauge.FillAmount = Math.Min(1, Value / FullGaugeSeconds);
        var seconds = (int)MathF.Ceiling(Value);
        if (seconds != _shownSeconds)
            TextGameTime.Text = $"{_shownSeconds = seconds:N0}";
    }
}
