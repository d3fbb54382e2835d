namespace Lumo;

/// <summary>
/// Keeps back a button that spends something, or can't be taken back, until the player has seen it: it comes only once
/// no finger has come down for a while, so whoever still taps at what was there before buys nothing.
/// </summary>
public sealed class LateButton : Component
{
    CanvasGroup _group = null!;
    float _timeLeft;

    /// <summary>Seconds without a touch until the button comes.</summary>
    public float Delay { get; set; } = 0.4f;

    /// <summary>Touches don't hold it up: so that there always is a way out.</summary>
    public bool ComesAnyway { get; set; }

    protected override void OnCreate() => _group = Object.GetOrAdd<CanvasGroup>();

    protected override void OnEnable()
    {
        _timeLeft = Delay;
        Show(isThere: false);
    }

    protected override void OnDisable() => Show(isThere: true);

    protected override void OnUpdate()
    {
        if (Pointers.HasNewPress && !ComesAnyway)
            _timeLeft = Delay;
        else if ((_timeLeft -= Time.RealDelta) <= 0)
            Come();
    }

    void Come()
    {
        Enabled = false;
        Object.Get<Animator>()?.Play("Come");
    }

    void Show(bool isThere) => (_group.Alpha, _group.Blocks) = (isThere ? 1 : 0, isThere);
}
