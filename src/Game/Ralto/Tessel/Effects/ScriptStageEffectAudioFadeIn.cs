namespace Tamrin.Ralto.Tessel;

/// <summary>Begins a sound in silence and lets it grow.</summary>
public sealed class ScriptStageEffectAudioFadeIn(
    float startTime,
    float duration,
    BaseScriptStageEffect.EasingType easing,
    string title,
    float volume
) : ScriptStageEffectAudioVolume(startTime, duration, easing, volume)
{
    protected override void Start(ScriptStageEffectController controller)
    {
        var audio = AudioOf(controller);
        audio.Volume = 0;
        base.Start(controller);
        audio.Play(title);
    }
}
