using Bench.Sound;
using Engine;
using Game.Tests;

namespace Bench.Rows;

/// <summary>
/// How whole plays sound, from a beginner's to an expert's. What stands for a loudness is LUFS, and the difference of two is
/// decibels.
/// </summary>
sealed class PlaySoundRow(string subject, string aim, Func<Finding> measure) : IRow
{
    static readonly Lazy<PlayRecording[]> Plays = new(static () =>
        [.. PlayRecording.Players.Select(static player => new PlayRecording(player))]
    );

    public static PlaySoundRow Loudness { get; } =
        new("sound of plays: loudness", "-19 to -16 LUFS", static () =>
            Describe(Plays.Value.Select(static play => play.Loudness), "0.0", static loudness =>
                loudness is > -19 and < -16
            )
        );

    public static PlaySoundRow Peak { get; } =
        new("sound of plays: peak before the limiter", $"under {Mixer.Ceiling}, where it rests", static () =>
            Describe(Plays.Value.Select(static play => (double)play.Peak), "0.00", static peak => peak < Mixer.Ceiling)
        );

    public static PlaySoundRow Balance { get; } =
        new("sound of plays: effects above music", "at most 3 dB", static () =>
            Describe(PlayRecording.Players.Select(BalanceOf), "0.0", static balance => balance <= 3)
        );

    public static PlaySoundRow Cuts { get; } =
        new("sound of plays: effects cut off while loud", "at most 20%", static () =>
            Describe(Plays.Value.Select(static play => play.CutEffects.Share), "0%", static share => share <= 0.2)
        );

    public string Subject => subject;

    public string Aim => aim;

    public Task<Finding> Measure() => Task.FromResult(measure());

    static double BalanceOf(Strength player) =>
        new PlayRecording(player, hasMusic: false).Loudness - new PlayRecording(player, hasEffects: false).Loudness;

    static Finding Describe(IEnumerable<double> figures, string format, Func<double, bool> isReached)
    {
        var all = figures.ToList();
        return new(string.Join(", ", all.Select(figure => figure.ToString(format))), all.All(isReached));
    }
}
