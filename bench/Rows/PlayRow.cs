using Bench.Home;
using Bench.Puzzle;

namespace Bench.Rows;

/// <summary>A line about a play in a window, which is played once for all of them.</summary>
sealed class PlayRow(string subject, string aim, Func<PlayVisit, Finding> judge) : IRow
{
    static readonly Lazy<PlayVisit> Visit = new(static () => new PlayVisit());

    public static PlayRow MainThread { get; } =
        new("main thread before the swap, fever", FrameCosts.MainThreadAim, static play =>
            play.Fever.JudgeMainThread()
        );

    public static PlayRow Allocation { get; } =
        new("bytes allocated a frame, play", "0; no second-generation collection", static play =>
            new($"{play.Idle.Bytes}; {play.FullCollections}", play is { Idle.Bytes: 0, FullCollections: 0 })
        );

    public string Subject => subject;

    public string Aim => aim;

    public static PlayRow Rate(string screen, Func<PlayVisit, FrameCosts> costsOf) =>
        new(FrameCosts.RateOf(screen), FrameCosts.RateAim, play => costsOf(play).JudgeRate());

    public static PlayRow Floors(string screen, double aim, Func<PlayVisit, FrameCosts> costsOf) =>
        new($"whole frame in floors, {screen}", $"under {aim}", play => costsOf(play).JudgeFloors(aim));

    public Task<Finding> Measure() => Task.FromResult(judge(Visit.Value));
}
