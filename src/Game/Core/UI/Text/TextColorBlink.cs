namespace Lumo;

/// <summary>Lets a label's colour swing to another and back.</summary>
public sealed class TextColorBlink : Component
{
    Label? _textBlink;
    Color _origin;
    float _progress;

    public bool IsActive { get; set; } = true;

    /// <summary>From one colour to the other.</summary>
    public float Duration { get; set; } = 0.5f;

    public Color BlinkColor { get; set; } = Color.White;

    public void Reset()
    {
        _progress = 0;
        Show(0);
    }

    protected override void OnCreate()
    {
        _textBlink = Get<Label>();
        _origin = _textBlink?.Color ?? Color.White;
    }

    protected override void OnEnable() => Reset();

    protected override void OnUpdate()
    {
        if (!IsActive)
            return;
        _progress += Time.Delta;
        // The way back counts from minus the duration up to zero.
        if (_progress > Duration)
            _progress -= 2 * Duration;
        Show(Math.Clamp(Math.Abs(_progress / Duration), 0, 1));
    }

    void Show(float share) => _textBlink?.Color = Color.Mix(_origin, BlinkColor, share);
}
