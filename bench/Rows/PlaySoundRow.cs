using Bench.Sound;
using Engine;

namespace Bench.Rows;

/// <summary>How a whole play sounds. What stands for a loudness is LUFS, and the difference of two is decibels.</summary>
sealed class PlaySoundRow(string subject, string aim, Func<Finding> measure) : IRow
{
    static readonly Lazy<PlayRecording> Whole = new(static () => PlayRecording.Make());

    public static PlaySoundRow Loudness { get; } =
        new("loudness of a play; its loudest second", "-18 to -16 LUFS", static () =>
        {
            var loudness = Whole.Value.Loudness;
            return new($"{loudness:0.0}; {Whole.Value.LoudestSecond:0.0} LUFS", loudness is > -18 and < -16);
        });

    public static PlaySoundRow Peak { get; } =
        new("loudness of a play: peak before the limiter", $"under {Mixer.Ceiling}, where it rests", static () =>
            new($"{Whole.Value.Peak:0.00}", Whole.Value.Peak < Mixer.Ceiling)
        );

    public static PlaySoundRow Balance { get; } =
        new("loudness of a play: effects above music", "at most 3 dB", static () =>
        {
            var effects = PlayRecording.Make(hasMusic: false).Loudness;
            var music = PlayRecording.Make(hasEffects: false).Loudness;
            return new($"{effects - music:0.0} dB ({effects:0.0} and {music:0.0} LUFS)", effects - music <= 3);
        });

    public string Subject => subject;

    public string Aim => aim;

    public Task<Finding> Measure() => Task.FromResult(measure());
}
