namespace Lumo;

public sealed partial class PuzzleFeverController
{
    /// <summary>Seconds before the trace follows a rise, so that the player sees what a bomb has brought.</summary>
    const float TraceDelay = 0.5f;

    const float TraceStepPerFrame = 0.005f;

    float _traceDelayTimeLeft;

    /// <summary>The boost's fever is still to open; until then the gauge stays full.</summary>
    bool _isBoostWaiting;

    public Image ImageFeverGaugeFill { get; set; } = null!;

    /// <summary>Lies over the gauge and lags behind it.</summary>
    public Image ImageFeverGaugeTraceFill { get; set; } = null!;

    public Image ImageHoldLock { get; set; } = null!;

    public PuzzleHoldLockEffectController HoldLockEffect { get; set; } = null!;

    /// <summary>A rise leaves the trace behind; a fall takes it along.</summary>
    public float GaugeFillAmount
    {
        get => ImageFeverGaugeFill.FillAmount;
        set
        {
            ImageFeverGaugeFill.FillAmount = value;
            Trace = MathF.Min(Trace, value);
        }
    }

    float Trace
    {
        get => ImageFeverGaugeTraceFill.FillAmount;
        set => ImageFeverGaugeTraceFill.FillAmount = value;
    }

    public void TriggerHoldLockEffect() => HoldLockEffect.Trigger(bombLV: 1);

    void ShowPower(float share)
    {
        if (GaugeFillAmount > Trace && (_traceDelayTimeLeft -= Time.Delta) <= 0)
            Trace = MathF.Min(GaugeFillAmount, Trace + TraceStepPerFrame);
        GaugeFillAmount = _isBoostWaiting ? 1 : share;
    }

    void ShowTime(float share) => GaugeFillAmount = Trace = share;

    void ShowHoldLock(bool isHeld)
    {
        ImageHoldLock.Enabled = isHeld && Play.IsHoldLight;
        if (isHeld)
            ImageHoldLock.Color = ImageHoldLock.Color.WithAlpha(Play.HoldLightAlpha);
    }
}
