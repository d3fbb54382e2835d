namespace Engine;

/// <summary>Plays one clip at a time, and others once over it. It falls silent with its object.</summary>
public sealed class SoundPlayer : Component
{
    SoundClip? _clip;
    Voice? _voice;
    float? _pausedAt;
    float _volume = 1;
    float _pitch = 1;
    bool _isLooping;

    /// <summary>What is played. Another clip ends the last one and waits for <see cref="Play"/>.</summary>
    public SoundClip? Clip
    {
        get => _clip;
        set
        {
            if (_clip == value)
                return;
            Stop();
            _clip = value;
        }
    }

    public float Volume
    {
        get => _volume;
        set
        {
            _volume = value;
            Steer();
        }
    }

    /// <summary>The speed of playing, and with it the pitch: 2 is an octave up.</summary>
    public float Pitch
    {
        get => _pitch;
        set
        {
            _pitch = MathF.Max(value, 0);
            Steer();
        }
    }

    public bool IsLooping
    {
        get => _isLooping;
        set
        {
            _isLooping = value;
            Steer();
        }
    }

    public bool IsPlaying => _voice is { HasEnded: false };

    /// <summary>Seconds of the clip that have been played; 0 when nothing plays.</summary>
    public float Position => _pausedAt ?? (IsPlaying ? _voice!.Position : 0);

    /// <summary>Begins the clip, from so many seconds on. A clip that plays already begins anew.</summary>
    public void Play(float from = 0)
    {
        Stop();
        if (_clip is not { Length: > 0 } || !IsWorking)
            return;
        _voice = new Voice(_clip, _volume, MathF.Max(from, 0) % _clip.Length);
        Steer();
        Mixer.Add(_voice);
    }

    public void Stop()
    {
        _voice?.FadeOut();
        (_voice, _pausedAt) = (null, null);
    }

    public void Pause()
    {
        if (!IsPlaying)
            return;
        var position = Position;
        Stop();
        _pausedAt = position;
    }

    /// <summary>Goes on where <see cref="Pause"/> was called; without that it does nothing.</summary>
    public void Resume()
    {
        if (_pausedAt is { } position)
            Play(position);
    }

    protected internal override void OnDisable() => Stop();

    void Steer()
    {
        if (_voice is not null)
            (_voice.Volume, _voice.Pitch, _voice.IsLooping) = (_volume, _pitch, _isLooping);
    }
}
