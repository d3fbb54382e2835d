using Bench.Home;

namespace Bench.Rows;

/// <summary>A line about the home room, which is entered once for all of them.</summary>
sealed class HomeRow(string subject, string aim, Func<HomeVisit, Finding> judge) : IRow
{
    static readonly Lazy<HomeVisit> Visit = new(static () => new HomeVisit());

    public static HomeRow Allocation { get; } =
        new("bytes allocated a frame, room", "0", static home => new($"{home.Room.Bytes}", home.Room.Bytes == 0));

    public static HomeRow Tap { get; } =
        new("from a tap on the footer to its dialog", "under 100 ms", static home =>
            new($"{home.TapToDialog:0} ms", home.TapToDialog < 100)
        );

    public string Subject => subject;

    public string Aim => aim;

    public static HomeRow MainThread(string screen, Func<HomeVisit, FrameCosts> costsOf) =>
        new($"main thread before the swap, {screen}", FrameCosts.MainThreadAim, home =>
            costsOf(home).JudgeMainThread()
        );

    public static HomeRow Rate(string screen, Func<HomeVisit, FrameCosts> costsOf) =>
        new(FrameCosts.RateOf(screen), FrameCosts.RateAim, home => costsOf(home).JudgeRate());

    public static HomeRow Floors(string screen, double aim, Func<HomeVisit, FrameCosts> costsOf) =>
        new($"whole frame in floors, {screen}", $"under {aim}", home => costsOf(home).JudgeFloors(aim));

    public Task<Finding> Measure() => Task.FromResult(judge(Visit.Value));
}
