namespace Lumo;

/// <summary>A ripple that hides itself some time after it was shown.</summary>
public sealed class RippleEffectController : Component
{
    float _timeElapsed;

    public float Duration { get; set; } = 1.3f;

    protected override void OnEnable() => _timeElapsed = 0;

    protected override void OnUpdate()
    {
        _timeElapsed += Time.Delta;
        if (_timeElapsed >= Duration)
            Object.Hide();
    }
}
