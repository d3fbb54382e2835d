namespace Studio.Sounds;

/// <summary>How loud something seems to an ear, in LUFS, by the rules of ITU-R BS.1770.</summary>
static class Loudness
{
    const int Block = Recording.Rate * 4 / 10;
    const int Hop = Block / 4;
    const int Moment = Recording.Rate / 10;
    const double Silence = -70;

    /// <summary>The loudness of all of it together, as it is told of music.</summary>
    public static double Of(Recording recording)
    {
        var powers = new double[Math.Max(1, (recording.Length - Block) / Hop + 1)];
        foreach (var side in new[] { recording.Left, recording.Right })
        {
            var heard = Weigh(side);
            for (var i = 0; i < powers.Length; i++)
                powers[i] += PowerOf(heard.AsSpan(i * Hop, Math.Min(Block, heard.Length - i * Hop)));
        }
        // Gating: silent blocks don't count, nor do those far softer than the rest.
        var loud = powers.Where(power => Level(power) > Silence).DefaultIfEmpty().ToList();
        var floor = Level(loud.Average()) - 10;
        return Level(loud.Where(power => Level(power) >= floor).DefaultIfEmpty().Average());
    }

    /// <summary>The loudness of its loudest 100 ms. A shorter sound counts as if silence followed it.</summary>
    public static double OfLoudestMoment(Recording recording)
    {
        var (left, right) = (Weigh(recording.Left), Weigh(recording.Right));
        var (sum, loudest) = (0.0, 0.0);
        for (var i = 0; i < left.Length; i++)
        {
            sum += left[i] * left[i] + right[i] * right[i];
            if (i >= Moment)
                sum -= left[i - Moment] * left[i - Moment] + right[i - Moment] * right[i - Moment];
            loudest = Math.Max(loudest, sum);
        }
        return Level(loudest / Moment);
    }

    static double Level(double power) => power > 0 ? 10 * Math.Log10(power) - 0.691 : double.NegativeInfinity;

    static double PowerOf(ReadOnlySpan<double> samples)
    {
        var sum = 0.0;
        foreach (var sample in samples)
            sum += sample * sample;
        return sum / samples.Length;
    }

    /// <summary>K-weighting: a high shelf for the effect of the head, and a high-pass for the lowest notes.</summary>
    static double[] Weigh(float[] side)
    {
        var treble = new Filter(
            1.5308412300503478,
            -2.650979995154729,
            1.1690790799215869,
            -1.6636551132560204,
            0.7125954280732254
        );
        var bass = new Filter(1, -2, 1, -1.9891696736297957, 0.9891990357870394);
        return Array.ConvertAll(side, sample => bass.Next(treble.Next(sample)));
    }
}
