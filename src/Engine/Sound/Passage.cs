namespace Engine;

/// <summary>The part of a clip that is unpacked, or all of it.</summary>
/// <param name="Samples">Left and right in turn at the mixer's rate.</param>
/// <param name="Start">Where in the clip it begins, in samples of one side.</param>
/// <param name="IsWhole">Whether the clip has no more than this.</param>
sealed record Passage(short[] Samples, int Start, bool IsWhole)
{
    public int End { get; } = Start + Samples.Length / 2;

    /// <summary>Whether more than the last sample is there from this one on.</summary>
    public bool Holds(int sample) => sample >= Start && sample + 1 < End;

    public Passage Part(int start, int length)
    {
        start = Math.Clamp(start, Start, End);
        return new(
            Samples[((start - Start) * 2)..((Math.Min(start + length, End) - Start) * 2)],
            start,
            IsWhole: false
        );
    }
}
