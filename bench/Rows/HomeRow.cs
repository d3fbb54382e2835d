using Bench.Home;

namespace Bench.Rows;

/// <summary>A line about the home room, which is entered once for all of them.</summary>
sealed class HomeRow(string subject, string aim, Func<HomeVisit, Finding> judge) : IRow
{
    public const string MainThreadAim = "99 of 100 under 3 ms, none over 33";

    static readonly Lazy<HomeVisit> Visit = new(static () => new HomeVisit());

    public static HomeRow Allocation { get; } =
        new("bytes allocated a frame, room", "0", static home => new($"{home.Room.Bytes}", home.Room.Bytes == 0));

    public static HomeRow Memory { get; } =
        new("own memory, room", "under 300 MB", static home => new($"{home.Megabytes:N0} MB", home.Megabytes < 300));

    public static HomeRow Tap { get; } =
        new("from a tap on the footer to its dialog", "under 100 ms", static home => new($"{home.TapToDialog:0} ms", home.TapToDialog < 100));

    public string Subject => subject;

    public string Aim => aim;

    public static HomeRow MainThread(string screen, Func<HomeVisit, FrameCosts> costsOf) =>
        new($"main thread before the swap, {screen}", MainThreadAim, home =>
        {
            var (most, longest, _, _) = costsOf(home);
            return new($"99 of 100 within {most:0.0} ms, longest {longest:0.0} ms", most < 3 && longest <= 33);
        });

    public static HomeRow Floors(string screen, double aim, Func<HomeVisit, FrameCosts> costsOf) =>
        new($"whole frame in floors, {screen}", $"under {aim}", home =>
        {
            var floors = costsOf(home).Floors;
            return new($"{floors:0.0}", floors < aim);
        });

    public Task<Finding> Measure() => Task.FromResult(judge(Visit.Value));
}
