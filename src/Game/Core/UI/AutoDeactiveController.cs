namespace Lumo;

/// <summary>Hides its object some time after it was shown, and its particles with it.</summary>
public sealed class AutoDeactiveController : Component
{
    float _timeLeft;

    public float Delay { get; set; } = 1;

    public ParticleEmitter[] Particles { get; set; } = [];

    protected override void OnCreate() => SwitchParticles(false);

    protected override void OnEnable()
    {
        _timeLeft = Delay;
        SwitchParticles(true);
    }

    protected override void OnDisable()
    {
        _timeLeft = 0;
        SwitchParticles(false);
    }

    protected override void OnUpdate()
    {
        if (_timeLeft <= 0)
            return;
        _timeLeft -= Time.Delta;
        if (_timeLeft < 0)
            Object.Hide();
    }

    void SwitchParticles(bool on)
    {
        foreach (var emitter in Particles)
            emitter.Enabled = on;
    }
}
