namespace Tamrin.Ralto.Tessel;

/// <summary>Dyes an image.</summary>
public class ScriptStageEffectImageColor(
    float startTime,
    float duration,
    BaseScriptStageEffect.EasingType easing,
    Color color
) : BaseScriptStageEffectImage(startTime, duration, easing)
{
    Color _from;

    protected Color To { get; set; } = color;

    public override void Update(ScriptStageEffectController controller, float progress) =>
        ImageOf(controller).Color = Color.Mix(_from, To, Ease(progress));

    public override void End(ScriptStageEffectController controller) => ImageOf(controller).Color = To;

    protected override void Start(ScriptStageEffectController controller) => _from = ImageOf(controller).Color;
}
