using Engine;

namespace Studio.Sounds;

/// <summary>What can be measured of a finished sound, to see that it is neither too loud nor broken.</summary>
/// <param name="Length">In seconds.</param>
/// <param name="Peak">The largest sample; 1 is as far as sound goes.</param>
/// <param name="Loudness">In LUFS, of the whole.</param>
/// <param name="Loudest">In LUFS, of its loudest 100 ms.</param>
/// <param name="Seam">The leap from the last sample to the first, which a loop plays next.</param>
/// <param name="Leap">The largest leap between two samples anywhere, as a click would be.</param>
public sealed record SoundFigures(
    string Name,
    double Length,
    double Peak,
    double Loudness,
    double Loudest,
    double Seam,
    double Leap
)
{
    public static SoundFigures Of(string name, byte[] file)
    {
        var samples = SoundClip.Unpack(file);
        var recording = new Recording(samples.Length / 2);
        for (var i = 0; i < recording.Length; i++)
            (recording.Left[i], recording.Right[i]) = (samples[i * 2] / 32768f, samples[i * 2 + 1] / 32768f);
        return new SoundFigures(
            name,
            (double)recording.Length / Recording.Rate,
            recording.Peak,
            Sounds.Loudness.Of(recording),
            Sounds.Loudness.OfLoudestMoment(recording),
            Math.Max(SeamOf(recording.Left), SeamOf(recording.Right)),
            Math.Max(LeapIn(recording.Left), LeapIn(recording.Right))
        );
    }

    /// <summary>Measures all sounds that have been built below a folder.</summary>
    public static IEnumerable<SoundFigures> OfAll(string made) =>
        Directory
            .GetFiles(made, "*.ogg", SearchOption.AllDirectories)
            .OrderBy(Path.GetFileName, StringComparer.Ordinal)
            .Select(file => Of(Path.GetFileNameWithoutExtension(file), File.ReadAllBytes(file)));

    static double SeamOf(float[] side) => Math.Abs(side[^1] - side[0]);

    static double LeapIn(float[] side)
    {
        var leap = 0f;
        for (var i = 1; i < side.Length; i++)
            leap = MathF.Max(leap, MathF.Abs(side[i] - side[i - 1]));
        return leap;
    }
}
