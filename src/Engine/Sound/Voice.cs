namespace Engine;

/// <summary>One sounding clip. The main thread steers it, the mixer moves it.</summary>
sealed class Voice(SoundClip clip, float volume, double from = 0)
{
    /// <summary>The largest change of volume per sample: a full ramp takes 5 ms, which avoids clicks.</summary>
    const float SoftStep = 1 / (0.005f * Mixer.Rate);

    short[]? _samples;
    double _at = from * Mixer.Rate;
    float _heard = from == 0 ? volume : 0;
    bool _isFadingOut;

    public float Volume { get; set; } = volume;

    public float Pitch { get; set; } = 1;

    public bool IsLooping { get; set; }

    public bool HasEnded { get; private set; }

    /// <summary>Seconds of the clip that have been played.</summary>
    public float Position => (float)(_at / Mixer.Rate);

    /// <summary>Fades the voice out and ends it.</summary>
    public void FadeOut() => _isFadingOut = true;

    /// <summary>Adds its sound to what is mixed already, left and right in turn.</summary>
    public void Mix(Span<float> into)
    {
        // Still being unpacked: it begins a little later instead of losing its first notes.
        if ((_samples ??= clip.TakeSamples()) is not { } samples)
            return;
        var length = samples.Length / 2;
        // The samples may be fewer than the file's header said.
        Move(0, length);
        var goal = _isFadingOut ? 0 : Volume;
        for (var i = 0; i < into.Length && !HasEnded; i += 2)
        {
            _heard += Math.Clamp(goal - _heard, -SoftStep, SoftStep);
            var (here, share) = ((int)_at, (float)(_at - (int)_at));
            var next =
                here + 1 < length ? here + 1
                : IsLooping ? 0
                : here;
            into[i] += Between(samples[here * 2], samples[next * 2], share) * _heard;
            into[i + 1] += Between(samples[here * 2 + 1], samples[next * 2 + 1], share) * _heard;
            Move(Pitch, length);
        }
        HasEnded |= _isFadingOut && _heard == 0;
    }

    /// <summary>Lets time pass unheard.</summary>
    public void Skip(float seconds)
    {
        HasEnded |= _isFadingOut;
        Move(seconds * Mixer.Rate * Pitch, clip.Length * Mixer.Rate);
    }

    void Move(double samples, double length)
    {
        _at += samples;
        if (_at < length)
            return;
        if (IsLooping && length > 0)
            _at %= length;
        else
            HasEnded = true;
    }

    static float Between(short a, short b, float share) => (a + (b - a) * share) / 32768;
}
