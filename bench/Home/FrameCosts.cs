using Engine;
using Raylib_cs;
using Testing;

namespace Bench.Home;

/// <summary>What the frames of one screen cost. Times are in milliseconds.</summary>
/// <param name="Most">The main thread's time before the swap, which 99 of 100 frames stay within.</param>
/// <param name="Longest">The same for the slowest frame.</param>
/// <param name="Rate">How many pictures a second two cores can draw in software, reckoned from their time.</param>
/// <param name="Floors">A whole frame against the <see cref="Floor"/>.</param>
/// <param name="Bytes">The median of what a frame allocates, since now and then something begins.</param>
sealed record FrameCosts(double Most, double Longest, double Rate, double Floors, long Bytes)
{
    public const string MainThreadAim = "99 of 100 under 3 ms, none over 33";

    public const string RateAim = "60 or more";

    const int Frames = 1_000;

    public static string RateOf(string screen) => $"pictures a second on two cores, {screen}";

    /// <summary>Runs frames of whatever is loaded, in the open window.</summary>
    /// <param name="beforeFrame">What a player does meanwhile; it isn't counted.</param>
    public static FrameCosts Measure(Action? beforeFrame = null)
    {
        var (main, whole, bytes) = (new double[Frames], new double[Frames], new long[Frames]);
        for (var i = 0; i < Frames; i++)
        {
            beforeFrame?.Invoke();
            FrameLoop.FinishBackgroundWork();
            var all = ProcessorTime.OfProcess;
            var before = (Main: ProcessorTime.OfThread, Bytes: GC.GetAllocatedBytesForCurrentThread());
            Runtime.Frame(FrameLoop.FrameTime);
            bytes[i] = GC.GetAllocatedBytesForCurrentThread() - before.Bytes;
            main[i] = ProcessorTime.OfThread - before.Main;
            Raylib.SwapScreenBuffer();
            whole[i] = Math.Max(ProcessorTime.OfThread - before.Main, (ProcessorTime.OfProcess - all) / 2);
        }
        Array.Sort(main);
        Array.Sort(whole);
        Array.Sort(bytes);
        return new FrameCosts(
            main[Frames * 99 / 100],
            main[^1],
            1000 / whole[Frames / 2],
            Floor.MeasureFrame(beforeFrame),
            bytes[Frames / 2]
        );
    }

    public Finding JudgeMainThread() =>
        new($"99 of 100 within {Most:0.0} ms, longest {Longest:0.0} ms", Most < 3 && Longest <= 33);

    public Finding JudgeRate() => new($"{Rate:0}", Rate >= 60);

    public Finding JudgeFloors(double aim) => new($"{Floors:0.0}", Floors < aim);
}
