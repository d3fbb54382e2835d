namespace Tamrin.Ralto.Tessel;

/// <summary>Takes a channel to another volume.</summary>
public class ScriptStageEffectAudioVolume(
    float startTime,
    float duration,
    BaseScriptStageEffect.EasingType easing,
    float volume
) : BaseScriptStageEffect(startTime, duration, easing)
{
    protected float From { get; private set; }

    public override void Update(ScriptStageEffectController controller, float progress) =>
        AudioOf(controller).Volume = From + GetRelativeVolume(progress);

    public override void End(ScriptStageEffectController controller) => AudioOf(controller).Volume = volume;

    protected static ScriptResourceAudio AudioOf(ScriptStageEffectController controller) =>
        ((ScriptAudioController)controller).Audio;

    protected override void Start(ScriptStageEffectController controller) => From = AudioOf(controller).Volume;

    float GetRelativeVolume(float progress) => (volume - From) * Ease(progress);
}
