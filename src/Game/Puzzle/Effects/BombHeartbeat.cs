using System.Numerics;

namespace Lumo;

/// <summary>Shows how urgent a bomb is: its fuse spits sparks, its ring turns from green to red, and it throbs ever faster.</summary>
public sealed class BombHeartbeat : Component
{
    /// <summary>The seconds left above which a bomb is calm, and below which it can't get more urgent.</summary>
    const float CalmAbove = 3.5f;
    const float UrgentBelow = 0.8f;

    const float TopSpeed = 3.5f;

    /// <summary>How far a bomb is shaken while it waits for the last bonus.</summary>
    const float Tremble = 0.03f;

    static readonly Color Calm = new Color32(0x7d, 0xff, 0x8a);
    static readonly Color Urgent = new Color32(0xff, 0x45, 0x45);

    public BombGaugeController Gauge { get; set; } = null!;

    public Animator Throb { get; set; } = null!;

    public ParticleEmitter Sparks { get; set; } = null!;

    protected override void OnLateUpdate()
    {
        var isEnding = PuzzleManager.Inst!.IsEnding;
        var urgency = isEnding ? 1 : Math.Clamp((CalmAbove - Gauge.TimeLeft) / (CalmAbove - UrgentBelow), 0, 1);
        Sparks.Enabled = !Gauge.IsFreeze;
        Throb.Speed = Gauge.IsFreeze ? 0 : float.Lerp(1, TopSpeed, urgency);
        Gauge.Gauge.Color = Color.MixHues(Calm, Urgent, urgency);
        Throb.Place.LocalPosition = isEnding ? new Vector3(Shake(), Shake(), 0) : Vector3.Zero;
    }

    static float Shake() => Tremble * (2 * Luck.Decoration.NextSingle() - 1);
}
