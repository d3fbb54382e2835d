/*
 * Start notes where the image stands, Update blends from there to the target, and End sets the
 * target itself, so that easing or rounding leaves no remainder.
 */
using System.Numerics;

namespace Tamrin.Ralto.Tessel;

/// <summary>Moves an image across the stage.</summary>
public class ScriptStageEffectImageStageMove(
    float startTime,
    float duration,
    BaseScriptStageEffect.EasingType easing,
    Vector3 to
) : BaseScriptStageEffectImage(startTime, duration, easing)
{
    protected Vector3 From { get; private set; }

    /// <summary>
    /// Settable because some targets are known only at the start: the slide out calls base.Start
    /// first and then derives this from From.
    /// </summary>
    protected Vector3 To { get; set; } = to;

    public override void Update(ScriptStageEffectController controller, float progress) =>
        ImageOf(controller).StagePosition = From + GetRelativePosition(progress);

    public override void End(ScriptStageEffectController controller) => ImageOf(controller).StagePosition = To;

    protected override void Start(ScriptStageEffectController controller) => From = ImageOf(controller).StagePosition;

    Vector3 GetRelativePosition(float progress) => (To - From) * Ease(progress);
}
