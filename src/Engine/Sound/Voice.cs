namespace Engine;

/// <summary>One sounding clip. The main thread steers it, the mixer moves it.</summary>
sealed class Voice(SoundClip clip, float volume, double from = 0)
{
    /// <summary>The largest change of volume per sample: a full ramp takes 5 ms, which avoids clicks.</summary>
    const float SoftStep = 1 / (0.005f * Mixer.Rate);

    /// <summary>What is stopped falls silent in up to 50 ms, as a string does under a hand.</summary>
    const float DampingStep = SoftStep / 10;

    Passage? _passage;
    double _at = from * Mixer.Rate;
    float _heard = from == 0 ? volume : 0;

    public float Volume { get; set; } = volume;

    public float Pitch { get; set; } = 1;

    public bool IsLooping { get; set; }

    public bool IsFadingOut { get; private set; }

    public bool HasEnded { get; private set; }

    /// <summary>Seconds of the clip that have been played.</summary>
    public float Position => (float)(_at / Mixer.Rate);

    /// <summary>Fades the voice out and ends it.</summary>
    public void FadeOut()
    {
        IsFadingOut = true;
        if (_passage is { } passage)
            clip.Keep(passage, (int)_at);
        else
            HasEnded = true;
    }

    /// <summary>Adds its sound to what is mixed already, left and right in turn.</summary>
    public void Mix(Span<float> into)
    {
        // What is still being unpacked begins a little later, instead of losing its first notes.
        if (_passage is not { IsWhole: true } && !IsFadingOut)
            _passage = clip.Find((int)_at);
        if (_passage is not { } passage)
            return;
        var (samples, start, end) = (passage.Samples, passage.Start, passage.End);
        // The samples may be fewer than the file's header said.
        if (passage.IsWhole)
            Move(0, end);
        var (goal, step) = IsFadingOut ? (0, DampingStep) : (Volume, SoftStep);
        for (var i = 0; i < into.Length && !HasEnded && (passage.IsWhole || _at < end - 1); i += 2)
        {
            _heard += Math.Clamp(goal - _heard, -step, step);
            var (here, share) = ((int)_at, (float)(_at - (int)_at));
            var next =
                here + 1 < end ? here + 1
                : IsLooping ? 0
                : here;
            (here, next) = ((here - start) * 2, (next - start) * 2);
            into[i] += Between(samples[here], samples[next], share) * _heard;
            into[i + 1] += Between(samples[here + 1], samples[next + 1], share) * _heard;
            Move(Pitch, passage.IsWhole ? end : double.MaxValue);
        }
        HasEnded |= IsFadingOut && (_heard == 0 || !passage.Holds((int)_at));
    }

    /// <summary>Lets time pass unheard.</summary>
    public void Skip(float seconds)
    {
        HasEnded |= IsFadingOut;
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
