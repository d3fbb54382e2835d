using System.Numerics;

namespace Studio.Sounds;

/// <summary>Plays a whole score and brings it to its loudness.</summary>
static class Orchestra
{
    /// <summary>Seconds that music may ring on into its next round.</summary>
    const double LongestRinging = 6;

    /// <summary>Seconds by which a note of music may come late, as players do who listen to the drums. Effects are prompt.</summary>
    const double Looseness = 0.008;

    /// <summary>
    /// The knee of the limiter: louder samples are compressed softly to stay below <see cref="Ceiling"/>.
    /// </summary>
    const float Knee = 0.7f;

    const float Ceiling = 0.89f;

    /// <summary>What is softer than this at a sound's end is cut off.</summary>
    const float Silence = 0.001f;

    /// <summary>Seconds in which an effect falls to a third once its score has ended; music may ring as it likes.</summary>
    const float EffectRing = 0.35f;

    public static Recording Play(Score score)
    {
        var recording = Mix(score);
        var gain = (float)Math.Pow(10, (score.Loudness - LoudnessOf(score, recording)) / 20);
        recording.Change(sample => Press(sample * gain));
        if (!score.IsLoop)
            End(recording);
        return recording;
    }

    /// <summary>How loud a score seems by the measure that its own loudness is told in.</summary>
    public static double LoudnessOf(Score score, Recording recording) =>
        score.IsLoop ? Loudness.Of(recording) : Loudness.OfLoudestMoment(recording);

    /// <summary>All notes with their reverb, before they are brought to the score's loudness.</summary>
    public static Recording Mix(Score score)
    {
        var length = (int)(score.Length * Recording.Rate);
        var ringing = score.IsLoop ? LongestRinging : EffectRing * 7;
        var recording = new Recording(length + (int)(ringing * Recording.Rate));
        var sent = new float[recording.Length];
        var chance = new Random(1);
        // Equal notes are synthesized once and mixed in wherever they occur; but no two strokes of a drum are quite alike.
        foreach (var same in score.Notes.GroupBy(note => (Sound: SoundOf(note), Take: TakeOf(note))))
        {
            var samples = Synthesizer.Play(same.Key.Sound, chance);
            foreach (var note in same)
                Add(recording, sent, samples, note, score.IsLoop ? Looseness : 0, chance);
        }
        Reverb.Add(recording, sent);
        if (score.IsLoop)
            recording.Cut(length, ringsOn: true);
        else
            Damp(recording, length);
        return recording;
    }

    /// <summary>The note without what doesn't change its sound. One that rings out does so however long it is written.</summary>
    static Note SoundOf(Note note)
    {
        var ringsOut = !note.Part.Instrument.IsHeld && note.Part.Instrument.Release == 0 && note.GlideTo == note.Pitch;
        return note with { Start = 0, Force = Math.Round(note.Force, 1), Length = ringsOut ? 1 : note.Length };
    }

    /// <summary>Which of a drum's three strokes a note is; whatever is tuned has only one.</summary>
    static int TakeOf(Note note) => IsDrum(note) ? (int)(note.Start * 1000) % 3 : 0;

    static bool IsDrum(Note note) => note.Pitch == note.Part.Instrument.Pitch;

    static void Add(Recording recording, float[] sent, float[] samples, Note note, double looseness, Random chance)
    {
        var late = IsDrum(note) ? 0 : chance.NextDouble() * looseness;
        var start = (int)((note.Start + late) * Recording.Rate);
        var angle = (note.Part.Pan + 1) * MathF.PI / 4;
        // A small variation of volume keeps repeated notes from sounding mechanical.
        var volume = note.Part.Volume * (float)note.Force * (0.94f + 0.12f * chance.NextSingle());
        var (left, right) = (MathF.Cos(angle) * volume, MathF.Sin(angle) * volume);
        Add(recording.Left.AsSpan(start), samples, left);
        Add(recording.Right.AsSpan(start), samples, right);
        Add(sent.AsSpan(start), samples, volume * note.Part.Reverb);
    }

    static void Add(Span<float> into, ReadOnlySpan<float> samples, float volume)
    {
        var length = Math.Min(into.Length, samples.Length);
        var i = 0;
        for (; i <= length - Vector<float>.Count; i += Vector<float>.Count)
            (new Vector<float>(into[i..]) + new Vector<float>(samples[i..]) * volume).CopyTo(into[i..]);
        for (; i < length; i++)
            into[i] += samples[i] * volume;
    }

    static void Damp(Recording recording, int from)
    {
        for (var i = from; i < recording.Length; i++)
        {
            var fading = MathF.Exp((from - i) / (EffectRing * Recording.Rate));
            recording.Left[i] *= fading;
            recording.Right[i] *= fading;
        }
    }

    static float Press(float sample)
    {
        var over = MathF.Abs(sample) - Knee;
        return over <= 0
            ? sample
            : MathF.CopySign(Knee + (Ceiling - Knee) * MathF.Tanh(over / (Ceiling - Knee)), sample);
    }

    static void End(Recording recording)
    {
        const int Fade = Recording.Rate / 50;
        var end = recording.Length;
        while (end > Fade && MathF.Abs(recording.Left[end - 1]) + MathF.Abs(recording.Right[end - 1]) < Silence)
            end--;
        recording.Cut(end, ringsOn: false);
        for (var i = 0; i < Fade; i++)
        {
            recording.Left[end - 1 - i] *= (float)i / Fade;
            recording.Right[end - 1 - i] *= (float)i / Fade;
        }
    }
}
