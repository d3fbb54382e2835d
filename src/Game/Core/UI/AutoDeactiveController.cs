namespace Lumo;

/// <summary>Hides its object some time after it was shown, and its particles with it.</summary>
public sealed class AutoDeactiveController : Component
{
    float _timeLeft;

    /// <summary>In seconds; at 0 the object stays.</summary>
    public float Delay { get; set; } = 1;

    public ParticleEmitter[] Particles { get; set; } = [];

    protected override void OnCreate() => SwitchParticles(on: false);

    protected override void OnEnable()
    {
        _timeLeft = Delay;
        SwitchParticles(on: true);
    }

    protected override void OnDisable() => SwitchParticles(on: false);

    protected override void OnUpdate()
    {
        _timeLeft -= Time.Delta;
        if (_timeLeft < 0 && Delay > 0)
            Object.Hide();
    }

    void SwitchParticles(bool on)
    {
        foreach (var emitter in Particles)
            emitter.Enabled = on;
    }
}
