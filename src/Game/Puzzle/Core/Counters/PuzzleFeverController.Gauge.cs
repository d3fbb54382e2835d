namespace Lumo;

public sealed partial class PuzzleFeverController
{
    public Image ImageFeverGaugeFill { get; set; } = null!;

    /// <summary>Lies over the gauge and lags behind it.</summary>
    public Image ImageFeverGaugeTraceFill { get; set; } = null!;

    public Image ImageHoldLock { get; set; } = null!;

    public PuzzleHoldLockEffectController HoldLockEffect { get; set; } = null!;

    /// <summary>A rise leaves the trace behind; a fall takes it along.</summary>
    public float GaugeFillAmount { get; set; } = default!;

    public void TriggerHoldLockEffect() { }
}
