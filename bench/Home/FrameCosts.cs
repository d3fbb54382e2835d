using Engine;
using Raylib_cs;
using Testing;

namespace Bench.Home;

/// <summary>What the frames of one screen cost. Times are in milliseconds.</summary>
/// <param name="Most">The main thread's time before the swap, which 99 of 100 frames stay within.</param>
/// <param name="Longest">The same for the slowest frame.</param>
/// <param name="Whole">The median time of all threads for a frame, its drawing included.</param>
/// <param name="Bytes">The median of what a frame allocates, since now and then something begins.</param>
sealed record FrameCosts(double Most, double Longest, double Whole, long Bytes)
{
    const int Frames = 1_000;

    /// <summary>Runs frames of whatever is loaded, in the open window.</summary>
    public static FrameCosts Measure()
    {
        var (main, whole, bytes) = (new double[Frames], new double[Frames], new long[Frames]);
        for (var i = 0; i < Frames; i++)
        {
            FrameLoop.FinishBackgroundWork();
            var before = (
                Whole: ProcessorTime.OfProcess,
                Main: ProcessorTime.OfThread,
                Bytes: GC.GetAllocatedBytesForCurrentThread()
            );
            Runtime.Frame(FrameLoop.FrameTime);
            bytes[i] = GC.GetAllocatedBytesForCurrentThread() - before.Bytes;
            main[i] = ProcessorTime.OfThread - before.Main;
            Raylib.SwapScreenBuffer();
            whole[i] = ProcessorTime.OfProcess - before.Whole;
        }
        Array.Sort(main);
        Array.Sort(whole);
        Array.Sort(bytes);
        return new FrameCosts(main[Frames * 99 / 100], main[^1], whole[Frames / 2], bytes[Frames / 2]);
    }
}
