using Bench.Sound;

namespace Bench.Rows;

/// <summary>From the moment when a piece of music should begin until the mixer plays it, at life's own pace.</summary>
sealed class MusicDelayRow : IRow
{
    const double Longest = 50;

    public string Subject => "music begins late by";

    public string Aim => $"under {Longest} ms";

    public Task<Finding> Measure()
    {
        var delays = new MusicVisit().Delays;
        return Task.FromResult(
            new Finding(
                string.Join(", ", delays.Select(static delay => $"{delay.Music} {delay.Milliseconds:0}")) + " ms",
                delays.All(static delay => delay.Milliseconds < Longest)
            )
        );
    }
}
