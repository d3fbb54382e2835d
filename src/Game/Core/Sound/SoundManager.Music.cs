namespace Lumo;

public sealed partial class SoundManager
{
    /// <summary>Where each piece of music was when it last stopped, by the clip's own name.</summary>
    readonly Dictionary<string, float> _keptTimes = [];

    SoundPlayer _music = null!;
    float _fadeTime;
    float _fadeTimeLeft;
    string _nextMusic = "";
    bool _nextFromTimeKept;

    /// <summary>A fade waits while its music is paused, or the next piece would begin behind a pause menu.</summary>
    bool _isFadeHeld;

    /// <summary>Changes the music, after a fade or at once. It can go on where it last stopped.</summary>
    public void PlayBGM(string fileName, float fadeTime, bool fromTimeKept)
    {
        (_nextMusic, _nextFromTimeKept) = (fileName, fromTimeKept);
        BeginFade(fadeTime);
        if (fadeTime <= 0)
            ChangeMusic();
    }

    /// <summary>Fades the music out. Music that was waiting for a fade to end still starts.</summary>
    public void StopBGM(float stopTime)
    {
        BeginFade(stopTime);
        if (stopTime <= 0)
            StopMusic();
    }

    public void PauseBGM()
    {
        _music.Pause();
        _isFadeHeld = true;
    }

    public void UnPauseBGM()
    {
        _music.Resume();
        _isFadeHeld = false;
    }

    public void ChangePitchBGM(float pitch) => _music.Pitch = pitch;

    public void KeepBGMTime(string fileName, float time)
    {
        if (fileName.Length > 0)
            _keptTimes[fileName] = time;
    }

    void BeginFade(float seconds) => (_fadeTime, _fadeTimeLeft, _isFadeHeld) = (seconds, seconds, false);

    /// <summary>Fades run by real time, so that they end while the game stands still.</summary>
    void FadeMusic()
    {
        if (_fadeTimeLeft <= 0 || _isFadeHeld)
            return;
        _music.Volume = _fadeTimeLeft / _fadeTime * MusicVolume;
        _fadeTimeLeft -= Time.RealDelta;
        if (_fadeTimeLeft > 0)
            return;
        if (_nextMusic.Length > 0)
            ChangeMusic();
        else
            StopMusic();
    }

    void ChangeMusic()
    {
        StopMusic();
        var clip = GetAudioClip(_nextMusic);
        _nextMusic = "";
        _music.Clip = clip;
        _music.IsLooping = true;
        _music.Volume = MusicVolume;
        if (clip is not null)
            _music.Play(_nextFromTimeKept ? _keptTimes.GetValueOrDefault(clip.Name) : 0);
    }

    /// <summary>
    /// Stops the music and remembers its position. The clip is dropped, or a second stop would overwrite that position
    /// with 0.
    /// </summary>
    void StopMusic()
    {
        if (_music.Clip is { } clip)
            KeepBGMTime(clip.Name, _music.Position);
        _music.Clip = null;
    }
}
