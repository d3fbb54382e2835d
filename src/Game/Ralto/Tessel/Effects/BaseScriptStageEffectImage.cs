namespace Tamrin.Ralto.Tessel;

/// <summary>An effect on a character or background.</summary>
public abstract class BaseScriptStageEffectImage(
    float startTime,
    float duration,
    BaseScriptStageEffect.EasingType easing
) : BaseScriptStageEffect(startTime, duration, easing)
{
    protected static BaseScriptResourceImage ImageOf(ScriptStageEffectController controller) =>
        ((ScriptImageController)controller).Image;
}
