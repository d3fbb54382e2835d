namespace Engine;

/// <summary>
/// Everything that sounds. A sound device asks for it piece by piece; without one the frame loop lets the time pass, so
/// that what waits for a sound's end goes on all the same.
/// </summary>
public static class Mixer
{
    /// <summary>Samples a second.</summary>
    public const int Rate = 44100;

    /// <summary>The loudest sample that goes out. What adds up to more is turned down, and comes back softly.</summary>
    public const float Ceiling = 0.95f;

    /// <summary>How much of its volume the limiter gives back per sample: all of it would take half a second.</summary>
    const float Recovery = 2f / Rate;

    /// <summary>A sound device that hasn't asked for so many seconds has stopped, as when it was unplugged.</summary>
    const float LongestSilence = 0.5f;

    static readonly Lock Gate = new();
    static readonly List<Voice> Voices = [];
    static volatile float _sinceAsked = LongestSilence;
    static float _gain = 1;

    /// <summary>The largest sample of the last block before the limiter.</summary>
    public static float Peak { get; private set; }

    /// <summary>Whether a sound device asks for sound.</summary>
    internal static bool IsHeard => _sinceAsked < LongestSilence;

    /// <summary>
    /// Mixes the next block of interleaved stereo samples. While the game is paused, only what was stopped fades out, which
    /// would be heard on return otherwise.
    /// </summary>
    public static void Mix(Span<float> into)
    {
        _sinceAsked = 0;
        into.Clear();
        Peak = 0;
        lock (Gate)
        {
            foreach (var voice in Voices)
            {
                if (voice.IsFadingOut || !Runtime.IsPaused)
                    voice.Mix(into);
            }
            Voices.RemoveAll(static voice => voice.HasEnded);
        }
        Limit(into);
    }

    internal static void Add(Voice voice)
    {
        lock (Gate)
            Voices.Add(voice);
    }

    internal static void Update()
    {
        _sinceAsked += Time.RealDelta;
        if (IsHeard)
            return;
        lock (Gate)
        {
            foreach (var voice in Voices)
                voice.Skip(Time.RealDelta);
            Voices.RemoveAll(static voice => voice.HasEnded);
        }
    }

    internal static void Reset()
    {
        (_sinceAsked, _gain) = (LongestSilence, 1);
        lock (Gate)
            Voices.Clear();
    }

    static void Limit(Span<float> samples)
    {
        for (var i = 0; i < samples.Length; i += 2)
        {
            var peak = MathF.Max(MathF.Abs(samples[i]), MathF.Abs(samples[i + 1]));
            Peak = MathF.Max(Peak, peak);
            _gain = MathF.Min(_gain + Recovery, peak > Ceiling ? Ceiling / peak : 1);
            samples[i] *= _gain;
            samples[i + 1] *= _gain;
        }
    }
}
