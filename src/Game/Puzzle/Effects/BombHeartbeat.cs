namespace Lumo;

/// <summary>Lets a bomb's fuse spit sparks while it burns, and the bomb throb faster as it gets short.</summary>
public sealed class BombHeartbeat : Component
{
    /// <summary>The seconds left at which the throbbing begins to quicken, and how many times as fast it ends.</summary>
    const float CalmAbove = 2.5f;
    const float TopSpeed = 3.5f;

    public BombGaugeController Gauge { get; set; } = null!;

    public Animator Throb { get; set; } = null!;

    public ParticleEmitter Sparks { get; set; } = null!;

    protected override void OnUpdate()
    {
        Sparks.Enabled = !Gauge.IsFreeze;
        Throb.Speed = Gauge.IsFreeze ? 0 : float.Lerp(TopSpeed, 1, MathF.Min(1, Gauge.TimeLeft / CalmAbove));
    }
}
