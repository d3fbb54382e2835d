using System.Diagnostics;

namespace Game.Tests;

/// <summary>A test that drives the frame loop itself, without a window and without content.</summary>
public abstract class FrameTest : IAssetSource
{
    protected FrameTest() => Runtime.Start(this, typeof(Common).Assembly);

    public IReadOnlyCollection<string> Files => [];

    public byte[]? Read(string file) => null;

    /// <summary>Runs frames until something has happened that depends on the network or the disk.</summary>
    protected static void FramesUntil(Func<bool> isDone)
    {
        var start = Stopwatch.GetTimestamp();
        while (!isDone())
        {
            if (Stopwatch.GetElapsedTime(start) > TimeSpan.FromSeconds(10))
                throw new TimeoutException("It has not happened.");
            Runtime.Frame(1 / 60f);
            Thread.Sleep(1);
        }
    }

    protected static void Frames(int count)
    {
        for (var i = 0; i < count; i++)
            Runtime.Frame(1 / 60f);
    }
}
