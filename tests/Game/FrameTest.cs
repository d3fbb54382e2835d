using System.Diagnostics;
using System.Text;

namespace Game.Tests;

/// <summary>A test that drives the frame loop itself, without a window and with no content but what it writes.</summary>
public abstract class FrameTest : IAssetSource
{
    readonly Dictionary<string, byte[]> _files = [];

    protected FrameTest() => Runtime.Start(this, typeof(Common).Assembly);

    public IReadOnlyCollection<string> Files => _files.Keys;

    public byte[]? Read(string file) => _files.GetValueOrDefault(file);

    protected void Write(string file, string text) => _files[file] = Encoding.UTF8.GetBytes(text);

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

    protected static void Frames(int count, float seconds = 1 / 60f)
    {
        for (var i = 0; i < count; i++)
            Runtime.Frame(seconds);
    }
}
