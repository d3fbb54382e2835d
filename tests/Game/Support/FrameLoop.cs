using System.Diagnostics;

namespace Game.Tests;

/// <summary>Runs frames as the window does, by a clock of the tests' own: a sixtieth of a second each.</summary>
static class FrameLoop
{
    const float FrameTime = 1 / 60f;

    /// <summary>Only a test that fails waits so long.</summary>
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(20);

    public static void Frames(int count, float seconds = FrameTime)
    {
        for (var i = 0; i < count; i++)
            Runtime.Frame(seconds);
    }

    public static void FramesUntil(Func<bool> isDone) => FramesUntil(isDone, static () => "It has not happened.");

    /// <param name="complaint">What to say if it never happens.</param>
    /// <param name="seconds">Of each frame. With 0, the game's patience with another thread can't run out.</param>
    public static void FramesUntil(Func<bool> isDone, Func<string> complaint, float seconds = FrameTime)
    {
        var start = Stopwatch.GetTimestamp();
        while (!isDone())
        {
            if (Stopwatch.GetElapsedTime(start) > Patience)
                throw new TimeoutException(complaint());
            Runtime.Frame(seconds);
            // Threads and servers keep real time; the frames must not run too far ahead of them.
            if (Time.FrameCount % 2 == 0)
                Thread.Sleep(1);
        }
    }
}
