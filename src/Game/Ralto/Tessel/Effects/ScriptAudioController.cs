namespace Tamrin.Ralto.Tessel;

/// <summary>Runs the effects of a sound channel, and lets it fall silent while the player pauses.</summary>
public sealed class ScriptAudioController : ScriptStageEffectController
{
    bool _tracePause;

    public ScriptResourceAudio Audio { get; private set; } = null!;

    public void Setup(ScriptResourceAudio audio) => Audio = audio;

    protected override void OnStep()
    {
        base.OnStep();
        if (_tracePause == IsPause)
            return;
        _tracePause = IsPause;
        if (IsPause)
            Audio.Pause();
        else
            Audio.UnPause();
    }

    protected override void OnOneTimeParamsInit() { }

    protected override void OnOneTimeParamsApply() { }
}
