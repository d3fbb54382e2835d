using System.Runtime.InteropServices;
using Engine;
using Raylib_cs;

namespace Bench.Home;

/// <summary>How long the main thread worked for frames, from their beginning to the swap, in milliseconds.</summary>
sealed record FrameTimes(double Most, double Longest)
{
    public const float Step = 1 / 60f;

    const int ThreadTime = 3;

    static readonly long[] SecondsAndNanoseconds = new long[2];

    public static FrameTimes Measure(int frames)
    {
        var times = new double[frames];
        for (var i = 0; i < frames; i++)
        {
            var start = Now();
            Runtime.Frame(Step);
            times[i] = Now() - start;
            Raylib.SwapScreenBuffer();
        }
        Array.Sort(times);
        return new FrameTimes(times[frames * 99 / 100], times[^1]);
    }

    public Finding Judge() =>
        new($"99 of 100 within {Most:0.0} ms, longest {Longest:0.0} ms", Most < 4 && Longest < 100);

    /// <summary>The thread's own time, which stands still while other programs have the processor.</summary>
    static double Now()
    {
        GetTime(ThreadTime, SecondsAndNanoseconds);
        return SecondsAndNanoseconds[0] * 1e3 + SecondsAndNanoseconds[1] / 1e6;
    }

    [DllImport("libc", EntryPoint = "clock_gettime")]
    static extern int GetTime(int clock, long[] time);
}
