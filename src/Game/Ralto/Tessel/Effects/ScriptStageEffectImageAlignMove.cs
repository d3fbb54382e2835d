using System.Numerics;

namespace Tamrin.Ralto.Tessel;

/// <summary>Moves an image within its surroundings: the way counts from the point that it is tied to by then.</summary>
public sealed class ScriptStageEffectImageAlignMove(
    float startTime,
    float duration,
    BaseScriptStageEffect.EasingType easing,
    Vector3 to
) : ScriptStageEffectImageStageMove(startTime, duration, easing, to)
{
    protected override void Start(ScriptStageEffectController controller)
    {
        base.Start(controller);
        To += ScriptEngineADV.Align.GetPosition(ImageOf(controller).Align);
    }
}
