/*
 * Holds a sound's samples in plain arrays that callers also write into directly. Cutting replaces
 * both arrays, so a reference or span taken before then still shows the old samples.
 */
namespace Studio.Sounds;

/// <summary>Stereo samples: two channels of equal length.</summary>
sealed class Recording(int length)
{
    public const int Rate = 44100;

    public float[] Left { get; private set; } = new float[length];

    public float[] Right { get; private set; } = new float[length];

    public int Length => Left.Length;

    public float Peak => MathF.Max(PeakOf(Left), PeakOf(Right));

    public void Change(Func<float, float> change)
    {
        foreach (var side in new[] { Left, Right })
        {
            for (var i = 0; i < side.Length; i++)
                side[i] = change(side[i]);
        }
    }

    /// <summary>Cuts the end off. For a loop, the cut tail is mixed into the beginning.</summary>
    public void Cut(int length, bool ringsOn)
    {
        Left = Cut(Left, length, ringsOn);
        Right = Cut(Right, length, ringsOn);
    }

    static float[] Cut(float[] side, int length, bool ringsOn)
    {
        var cut = side[..Math.Min(length, side.Length)];
        // The tail wraps round, more than once if it is longer than the loop: cut to 100, samples
        // 130 and 230 are both added to sample 30.
        for (var i = length; ringsOn && i < side.Length; i++)
            cut[i % length] += side[i];
        return cut;
    }

    static float PeakOf(float[] side)
    {
        var peak = 0f;
        foreach (var sample in side)
            peak = MathF.Max(peak, MathF.Abs(sample));
        return peak;
    }
}
