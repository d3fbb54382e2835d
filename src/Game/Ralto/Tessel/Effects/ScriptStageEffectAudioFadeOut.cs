namespace Tamrin.Ralto.Tessel;

/// <summary>Lets a channel die away. Silent, it has its volume again for the next sound.</summary>
public sealed class ScriptStageEffectAudioFadeOut(
    float startTime,
    float duration,
    BaseScriptStageEffect.EasingType easing
) : ScriptStageEffectAudioVolume(startTime, duration, easing, volume: 0)
{
    public override void End(ScriptStageEffectController controller)
    {
        AudioOf(controller).Stop();
        AudioOf(controller).Volume = From;
    }
}
