/*
 * Fades only the alpha of whatever colour the image has when the effect starts, then chains a move
 * to "standby".
 */
namespace Tamrin.Ralto.Tessel;

/// <summary>Lets an image disappear, and then wait off the stage.</summary>
public sealed class ScriptStageEffectImageFadeOut : ScriptStageEffectImageColor
{
    public ScriptStageEffectImageFadeOut(float startTime, float duration, EasingType easing)
        : base(startTime, duration, easing, Color.White) =>
        ChainNext = new ScriptStageEffectImageAlign("standby", isMove: true);

    protected override void Start(ScriptStageEffectController controller)
    {
        base.Start(controller);
        // The image's colour is read only now, as earlier effects may still change it.
        To = ImageOf(controller).Color.WithAlpha(0);
    }
}
