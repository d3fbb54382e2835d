using System.Numerics;

namespace Tamrin.Ralto.Tessel;

/// <summary>Puts an image beyond the stage's edge and lets it come in from there.</summary>
public sealed class ScriptStageEffectImageSlideIn : ScriptStageEffectImageStageMove
{
    /// <param name="dir">Which way the image moves.</param>
    public ScriptStageEffectImageSlideIn(
        float startTime,
        float duration,
        EasingType easing,
        string dir,
        string align,
        Vector3 to
    )
        : base(startTime: 0, duration: 0, EasingType.linear, SlideDirection.Of(dir).Entrance(to)) =>
        ChainNext = new ScriptStageEffectImageMove(startTime, duration, easing, align, to);
}
