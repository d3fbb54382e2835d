using System.Runtime.InteropServices;

namespace Bench.Home;

/// <summary>Clocks in milliseconds that stand still while other programs have the processor.</summary>
static class ProcessorTime
{
    const int ProcessClock = 2;
    const int ThreadClock = 3;

    static readonly long[] SecondsAndNanoseconds = new long[2];

    /// <summary>Of all threads, those of a software renderer too.</summary>
    public static double OfProcess => Read(ProcessClock);

    public static double OfThread => Read(ThreadClock);

    static double Read(int clock)
    {
        GetTime(clock, SecondsAndNanoseconds);
        return SecondsAndNanoseconds[0] * 1e3 + SecondsAndNanoseconds[1] / 1e6;
    }

    [DllImport("libc", EntryPoint = "clock_gettime")]
    static extern int GetTime(int clock, long[] time);
}
