namespace Lumo;

/// <summary>Draws a piece as a bomb and burns its fuse: a ring that empties, blinks near its end and flashes when it is set.</summary>
public sealed class BombGaugeController : Component
{
    public const float GAUGE_FLASH_TIME = 0.8f;

    // Physics steps between two changes of the blink, in the fuse's third and last quarter.
    const int SlowBlinkSteps = 6;
    const int FastBlinkSteps = 3;

    /// <summary>Lifts a bomb that is larger than its place above its neighbours.</summary>
    const int LargeLift = 3;

    int _lastBombLV;
    int _lift;
    float _mainTimeLeft;
    float _flashTime;

    /// <summary>The share of a full fuse that is left.</summary>
    float _gauge;

    /// <summary>The fuse has burnt down, and nobody has taken that yet.</summary>
    bool _isTimeUp;

    /// <summary>The order of a level's sprites in the play's resources.</summary>
    enum Slot
    {
        Bomb,
        Ring,
        Flash,
        Blink,
        Frozen,
        HoldLock,
    }

    /// <summary>Stops all fuses.</summary>
    public static bool IsPause { get; set; }

    /// <summary>Follows the number "level".</summary>
    public Animator Size { get; set; } = null!;
    public SpriteRenderer Bomb { get; set; } = null!;

    /// <summary>The ring.</summary>
    public SpriteRenderer Gauge { get; set; } = null!;
    public SpriteRenderer Flash { get; set; } = null!;
    public SpriteRenderer Blink { get; set; } = null!;
    public SpriteRenderer HoldLock { get; set; } = null!;
    public PuzzleHoldLockEffectController HoldLockEffect { get; set; } = null!;

    /// <summary>Asked in every step after the fuse has burnt down, until it answers true.</summary>
    public Func<bool>? OnTimeUp { get; set; }

    public float TimeLeft => _mainTimeLeft + BonusTimeLeft;

    /// <summary>The part of the fuse that large unions have added. It burns first.</summary>
    public float BonusTimeLeft { get; private set; }

    /// <summary>A frozen bomb has no fuse; it goes off by a tap or with its chain, or thaws at the very end of a battle.</summary>
    public bool IsFreeze { get; private set; }

    static PuzzleManager Play => PuzzleManager.Inst!;

    static float FullTime => Play.DataAdapter.Puzzle.MaxBombTimeLeft;

    static bool IsStopped => IsPause || Play.IsTimeUp;

    public void Init()
    {
        (_lastBombLV, _mainTimeLeft, BonusTimeLeft, _flashTime, _gauge) = (0, 0, 0, 0, 0);
        (IsFreeze, _isTimeUp) = (false, false);
        (Flash.Enabled, Blink.Enabled, HoldLock.Enabled) = (false, false, false);
        HoldLockEffect.Init();
    }

    /// <summary>Shows the bomb of a level; 0 hides it.</summary>
    public void SetBombLV(int bombLV)
    {
        Object.Active = bombLV > 0;
        if (bombLV <= 0 || bombLV == _lastBombLV)
            return;
        _lastBombLV = bombLV;
        Size.Set("level", bombLV);
        Lift(bombLV > 1 ? LargeLift : 0);
        var sprites = Play.ResourceAdapter.Piece.BombSpriteDict.GetValueOrDefault(bombLV);
        Bomb.Sprite = Picture(IsFreeze ? Slot.Frozen : Slot.Bomb);
        Gauge.Sprite = IsFreeze ? null : Picture(Slot.Ring);
        HoldLock.Sprite = IsFreeze ? null : Picture(Slot.HoldLock);
        Flash.Sprite = Picture(Slot.Flash);
        Blink.Sprite = Picture(Slot.Blink);
        Gauge.Enabled = Gauge.Sprite is not null;

        Sprite? Picture(Slot slot) => sprites?[(int)slot];
    }

    /// <summary>Lights a new fuse. A frozen bomb only flashes.</summary>
    public void SetGauge(float timeLeft, float bonusTimeLeft)
    {
        _flashTime = GAUGE_FLASH_TIME;
        if (IsFreeze)
            return;
        (_mainTimeLeft, BonusTimeLeft, _isTimeUp) = (timeLeft, bonusTimeLeft, false);
        Blink.Enabled = false;
        ShowFuse();
    }

    public void SetFreeze()
    {
        IsFreeze = true;
        (_lastBombLV, _mainTimeLeft, BonusTimeLeft, _flashTime, _gauge) = (0, 0, 0, 0, 0);
        (Gauge.Enabled, Blink.Enabled) = (false, false);
    }

    /// <summary>Makes a frozen bomb an ordinary one. Its look changes when its level is shown again.</summary>
    public void Thaw() => (IsFreeze, _lastBombLV) = (false, 0);

    public void TriggerHoldLockEffect()
    {
        if (!IsFreeze)
            HoldLockEffect.Trigger(_lastBombLV);
    }

    /// <summary>One physics step. The board calls it, so that all fuses burn at the same point of its own step.</summary>
    public void Step()
    {
        if (TimeLeft > 0)
        {
            var timeBefore = TimeLeft;
            var isHeld = ShowHoldLock();
            if (!isHeld && !IsStopped)
                Burn();
            ShowFuse();
            ShowBlink(timeBefore);
        }
        if (_isTimeUp && OnTimeUp?.Invoke() == true)
            _isTimeUp = false;
        ShowFlash();
    }

    protected override void OnCreate()
    {
        // Each bomb cuts its own ring.
        Gauge.Material = Gauge.Material?.Copy() ?? new Material();
        Flash.Material = Flash.Material?.Copy() ?? new Material();
    }

    void Lift(int lift)
    {
        foreach (var part in (SpriteRenderer[])[Bomb, Gauge, Flash, Blink, HoldLock])
            part.SortingOrder += lift - _lift;
        _lift = lift;
    }

    void Burn()
    {
        var speed = Play.Settings.SkillBombTimeScale * (Play.Fever.IsFever ? Play.Settings.FeverDownRatio : 1);
        var left = Math.Max(0, TimeLeft - Time.Step * speed);
        _mainTimeLeft = Math.Min(_mainTimeLeft, left);
        BonusTimeLeft = left - _mainTimeLeft;
        _isTimeUp = left == 0;
    }

    /// <summary>True while an item or a skill holds the fuses.</summary>
    bool ShowHoldLock()
    {
        var light = HoldLight.Now(Play.Settings.SkillBombTimeScale);
        HoldLock.Enabled = light is { IsLit: true };
        if (light is { Alpha: var alpha })
            HoldLock.Color = HoldLock.Color.WithAlpha(alpha);
        return light is not null;
    }

    void ShowFuse()
    {
        _gauge = FullTime > 0 ? Math.Min(1, TimeLeft / FullTime) : 0;
        Gauge.Material!.Cutoff = 1 - _gauge;
    }

    /// <summary>A fuse that stands still doesn't blink, and one that burns slowly counts each of its steps once.</summary>
    void ShowBlink(float timeBefore)
    {
        var (steps, fullSteps) = ((int)(TimeLeft / Time.Step), (int)(FullTime / Time.Step));
        if (TimeLeft == timeBefore || steps < 1)
            Blink.Enabled = false;
        else if (steps == (int)(timeBefore / Time.Step))
            return;
        else if (steps < fullSteps / 2 && steps % (steps < fullSteps / 4 ? FastBlinkSteps : SlowBlinkSteps) == 0)
            Blink.Enabled = !Blink.Enabled;
    }

    void ShowFlash()
    {
        Flash.Enabled = _flashTime > 0;
        if (!Flash.Enabled)
            return;
        Flash.Material!.Cutoff = 1 - _gauge;
        Flash.Color = Flash.Color.WithAlpha(_flashTime / GAUGE_FLASH_TIME);
        _flashTime -= Time.Step;
    }
}
