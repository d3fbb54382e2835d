namespace Lumo;

/// <summary>The boss above the board. It throws shields in series of hits, and each blow that it takes delays the next.</summary>
public sealed class PuzzleEventBossController : Component
{
    // Seconds.
    const float WindUpTime = 0.2f;
    const float AttackHitInterval = 0.5f;
    const float HitDelay = 0.2f;
    const float FlinchTime = 0.5f;
    const float ThudTime = 0.5f;
    const float TraceDelay = 0.5f;

    /// <summary>The share of the gauge by which its trail falls in a frame.</summary>
    const float TraceSpeed = 0.005f;

    /// <summary>Hits of both sides that are on their way.</summary>
    readonly List<DamageData> _damageList = [];

    PuzzleStartData.EventBossData _data = null!;
    Animator _animator = null!;
    Image _imageGaugeFill = null!;
    Image _imageGaugeTraceFill = null!;
    Label _textHP = null!;
    float _traceDelayTimeLeft;
    bool _isAttacking;

    public PuzzleEventBossStatus Status { get; private set; } = new();

    /// <summary>It attacks and takes damage.</summary>
    public bool IsActive { get; private set; }

    /// <summary>Hits are on their way.</summary>
    public bool IsHitPending => _damageList.Count > 0 || Play.Shield is { IsAnythingFlying: true };

    public bool IsPause
    {
        get;
        set => (field, _animator.Speed) = (value, value ? 0 : Play.Settings.TimeScale);
    }

    static PuzzleManager Play => PuzzleManager.Inst!;

    public void Init(PuzzleStartData.EventData eventData)
    {
        _data = eventData.Boss ?? new();
        _animator = Object.Need<Animator>();
        _imageGaugeFill = Object.Need<Image>("ImageFill");
        _imageGaugeTraceFill = Object.Need<Image>("ImageTraceFill");
        _textHP = Object.Need<Label>("TextHP");
        Status = new() { HP = Math.Min(_data.HP, _data.MaxHP), MaxHP = _data.MaxHP };
        ShowHP();
        _imageGaugeTraceFill.FillAmount = _imageGaugeFill.FillAmount;
        PrepareNextAttack();
    }

    public void OnReady() => _animator.SetTrigger("start");

    public void OnGo() => IsActive = true;

    /// <summary>For the sheet's clips, when the boss hits the ground.</summary>
    public void Shake() => Play.Shake.TriggerShake(ThudTime);

    public void Attack(int damage) => Queue(damage, isAttack: true);

    public void Damage(int damage) => Queue(damage, isAttack: false);

    /// <summary>Ends the fight, whoever has won it.</summary>
    public void GameOver()
    {
        if (!IsActive)
            return;
        IsActive = false;
        Play.Abort();
        SoundManager.Inst.PlaySE(AppDefine.SE.PUZZLE_END, SoundManager.SEType.Voice3);
        Play.Event.PlayFinish();
    }

    protected override void OnUpdate()
    {
        if (IsPause)
            return;
        DrawTrail();
        ApplyDueHits();
        // Once time is up the boss rests, but the player's last attacks still count.
        if (!IsActive || Play.IsTimeUp)
            SetAttacking(false);
        else if (_isAttacking)
            RunSeries();
        else if ((Status.AttackTimeLeft -= Time.Delta) < 0)
            BeginSeries();
    }

    void Queue(int damage, bool isAttack)
    {
        if (IsActive)
            _damageList.Add(new(isAttack, damage) { TimeLeft = HitDelay });
    }

    void ApplyDueHits()
    {
        for (var i = _damageList.Count - 1; i >= 0 && IsActive; i--)
        {
            var hit = _damageList[i];
            if ((hit.TimeLeft -= Time.Delta) >= 0)
                continue;
            _damageList.RemoveAt(i);
            if (hit.IsAttack)
                Play.Shield?.CreateShield(hit.Damage, useStock: false);
            else
                Suffer(hit.Damage);
        }
    }

    void Suffer(int damage)
    {
        _animator.SetTrigger("damage");
        Status.HP = Math.Max(0, Status.HP - damage);
        Status.Damage += damage;
        ShowHP();
        if (Status.HP > 0)
        {
            InterruptAttack();
            return;
        }
        _animator.SetTrigger("end");
        GameOver();
    }

    /// <summary>What is left of a series comes after the next wind-up.</summary>
    void InterruptAttack()
    {
        Status.AttackTimeLeft = FlinchTime + (_isAttacking ? 0 : Status.AttackTimeLeft);
        _isAttacking = false;
    }

    void PrepareNextAttack()
    {
        Status.AttackTimeLeft = float.Lerp(_data.MinAttackInterval, _data.MaxAttackInterval, Luck.Rules.NextSingle());
        Status.AttackHits = Luck.Rules.Next(_data.MinAttackHits, Math.Max(_data.MinAttackHits, _data.MaxAttackHits));
    }

    void BeginSeries()
    {
        Status.AttackHitTimeLeft = WindUpTime;
        SetAttacking(true);
        _animator.SetTrigger("heat");
    }

    void RunSeries()
    {
        if ((Status.AttackHitTimeLeft -= Time.Delta) > 0)
            return;
        Attack(1);
        Status.AttackHitTimeLeft = AttackHitInterval;
        if (--Status.AttackHits > 0)
            return;
        PrepareNextAttack();
        SetAttacking(false);
    }

    void SetAttacking(bool isAttacking) => _animator.Set("attack", _isAttacking = isAttacking);

    void ShowHP()
    {
        _imageGaugeFill.FillAmount = (float)Status.HP / Math.Max(1, Status.MaxHP);
        _textHP.Text = $"{Status.HP} / {Status.MaxHP}";
        _traceDelayTimeLeft = TraceDelay;
    }

    void DrawTrail()
    {
        if ((_traceDelayTimeLeft -= Time.Delta) < 0)
            _imageGaugeTraceFill.FillAmount = Math.Max(
                _imageGaugeFill.FillAmount,
                _imageGaugeTraceFill.FillAmount - TraceSpeed
            );
    }

    /// <param name="IsAttack">It is the boss's hit, not the player's.</param>
    sealed record DamageData(bool IsAttack, int Damage)
    {
        public float TimeLeft { get; set; }
    }
}
