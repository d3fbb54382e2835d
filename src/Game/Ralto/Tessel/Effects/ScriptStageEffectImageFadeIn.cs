/*
 * Chains four effects: three take no time and make the image transparent, move it and align it;
 * only the last, the colour change, has the caller's timing.
 */
using System.Numerics;

namespace Tamrin.Ralto.Tessel;

/// <summary>Puts an image to its place unseen, and lets it appear there.</summary>
public sealed class ScriptStageEffectImageFadeIn : ScriptStageEffectImageColor
{
    /// <summary>
    /// The initializer replaces the align effect that the move's constructor chains, so it is given
    /// anew here.
    /// </summary>
    public ScriptStageEffectImageFadeIn(
        float startTime,
        float duration,
        EasingType easing,
        Color color,
        string align,
        Vector3 to
    )
        : base(startTime: 0, duration: 0, EasingType.linear, color.WithAlpha(0)) =>
        ChainNext = new ScriptStageEffectImageMove(startTime: 0, duration: 0, EasingType.linear, align, to)
        {
            ChainNext = new ScriptStageEffectImageAlign(align, isMove: false)
            {
                ChainNext = new ScriptStageEffectImageColor(startTime, duration, easing, color),
            },
        };
}
