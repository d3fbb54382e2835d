namespace Engine;

/// <summary>
/// Everything that sounds. A sound device asks for it piece by piece; without one the frame loop lets the time pass, so
/// that what waits for a sound's end goes on all the same.
/// </summary>
public static class Mixer
{
    /// <summary>Samples a second.</summary>
    public const int Rate = 44100;

    /// <summary>The knee of the limiter: louder sums are compressed softly to stay below 1.</summary>
    const float Knee = 0.7f;

    /// <summary>A sound device that hasn't asked for so many seconds has stopped, as when it was unplugged.</summary>
    const float LongestSilence = 0.5f;

    static readonly Lock Gate = new();
    static readonly List<Voice> Voices = [];
    static volatile float _sinceAsked = LongestSilence;

    /// <summary>The largest sample of the last block before the limiter bent it; up to the knee it is left alone.</summary>
    public static float Peak { get; private set; }

    /// <summary>Mixes the next block of interleaved stereo samples. While the game is paused, nothing advances.</summary>
    public static void Mix(Span<float> into)
    {
        _sinceAsked = 0;
        into.Clear();
        Peak = 0;
        if (Runtime.IsPaused)
            return;
        lock (Gate)
        {
            foreach (var voice in Voices)
                voice.Mix(into);
            Voices.RemoveAll(static voice => voice.HasEnded);
        }
        foreach (ref var sample in into)
        {
            Peak = MathF.Max(Peak, MathF.Abs(sample));
            var over = MathF.Abs(sample) - Knee;
            if (over > 0)
                sample = MathF.CopySign(Knee + (1 - Knee) * MathF.Tanh(over / (1 - Knee)), sample);
        }
    }

    internal static void Add(Voice voice)
    {
        lock (Gate)
            Voices.Add(voice);
    }

    internal static void Update()
    {
        _sinceAsked += Time.RealDelta;
        if (_sinceAsked < LongestSilence)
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
        _sinceAsked = LongestSilence;
        lock (Gate)
            Voices.Clear();
    }
}
