namespace Lumo;

/// <summary>The shields that a boss or a rival puts on the board, and the gauge that attacks back.</summary>
public sealed partial class PuzzleShieldController : Component
{
    const string SeedEffect = "ShieldSeed";
    const string HammerEffect = "AttackHammer";
    const string StockBreakEffect = "StockBreak";
    const string BallEffect = "AttackBall";

    /// <summary>Each is a template of its name in "Screens/Puzzle/Shields".</summary>
    static readonly (string Name, int Priority, int PoolSize)[] OwnEffects =
    [
        (SeedEffect, 20, MAX_SHIELD_COUNT),
        (HammerEffect, 21, 20),
        (StockBreakEffect, 22, 7),
        ("ShieldBreak", 22, 20),
        (BallEffect, 20, 20),
    ];

    bool _isInited;

    /// <summary>The play is ending, and no new shields come.</summary>
    bool _isEnd;

    /// <summary>Set during a skill's cut-in.</summary>
    public bool IsPause { get; set; }

    /// <summary>A ball or a seed has yet to arrive.</summary>
    public bool IsAnythingFlying => _ballCount + _shieldSeedCount > 0;

    static PuzzleManager Play => PuzzleManager.Inst!;
    static PuzzleSettings Settings => Play.Settings;
    static PuzzleEffectManager? Effects => PuzzleEffectManager.Inst;

    public void Init()
    {
        foreach (var (name, priority, poolSize) in OwnEffects)
            Effects?.AddEffect(name, Template.Load($"Screens/Puzzle/Shields/{name}"), priority, poolSize);
        ShowGauge();
        SetReceiveStock(0);
        _timeoutShieldNextAddCount = Settings.TimeoutShieldStartCount;
        _timeoutShieldInterval = Settings.TimeoutShieldStartInterval;
        _isInited = true;
    }

    /// <summary>Lets no more shields come, and waits until none is in flight.</summary>
    public IEnumerator<Wait> WaitForShieldWork()
    {
        _isEnd = true;
        yield return Wait.While(() => _shieldSeedCount > 0);
    }

    protected override void OnUpdate()
    {
        if (!_isInited || IsPause || _isEnd)
            return;
        ForgetBurst();
        FinishBreaks();
        RainAfterTimeout();
        if (IsGuard)
            RunGuard();
        else
            BlinkStock();
    }

    static void PlaySound(string name) => SoundManager.Inst.PlaySE(name, SoundManager.SEType.Voice2);
}
